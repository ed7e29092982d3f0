#pragma once

// FOR_EACH(DO, x, a, b, c) writes DO(x, a) DO(x, b) DO(x, c), for up to some 340 names.
#define FOR_EACH_EXPAND(...) FOR_EACH_4(FOR_EACH_4(FOR_EACH_4(FOR_EACH_4(__VA_ARGS__))))
#define FOR_EACH_4(...) FOR_EACH_3(FOR_EACH_3(FOR_EACH_3(FOR_EACH_3(__VA_ARGS__))))
#define FOR_EACH_3(...) FOR_EACH_2(FOR_EACH_2(FOR_EACH_2(FOR_EACH_2(__VA_ARGS__))))
#define FOR_EACH_2(...) FOR_EACH_1(FOR_EACH_1(FOR_EACH_1(FOR_EACH_1(__VA_ARGS__))))
#define FOR_EACH_1(...) __VA_ARGS__
#define FOR_EACH_PARENS ()
#define FOR_EACH_STEP(DO, x, first, ...) DO(x, first) __VA_OPT__(FOR_EACH_AGAIN FOR_EACH_PARENS(DO, x, __VA_ARGS__))
#define FOR_EACH_AGAIN() FOR_EACH_STEP
#define FOR_EACH(DO, x, ...) __VA_OPT__(FOR_EACH_EXPAND(FOR_EACH_STEP(DO, x, __VA_ARGS__)))

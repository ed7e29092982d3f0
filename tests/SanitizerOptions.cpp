// The graphics driver keeps some of its memory until the end, in a library that is no longer there to be named.
extern "C" const char* __asan_default_options() { return "detect_leaks=0"; }

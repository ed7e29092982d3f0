#pragma once

#include <string>
#include <string_view>

// The hash, in 64 small hexadecimal digits.
std::string sha256(std::string_view content);

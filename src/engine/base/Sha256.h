#pragma once

#include <string>
#include <string_view>

// In 64 small hexadecimal digits.
std::string sha256(std::string_view content);

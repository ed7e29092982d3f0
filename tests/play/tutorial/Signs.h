#pragma once

#include <string>

// The tutorial's sign stands at its target in every language: its arrow ends there, and its board lies within the
// screen and hides neither the target nor what is to be seen with it. The step says where the player is.
void expectSignAtItsTarget(const std::string& step);

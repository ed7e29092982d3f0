#pragma once

#include "engine/draw/Material.h"

#include <string>

// The programs that run on the graphics card, as text.
namespace Shaders {
enum class Mask {
	None,
	Inside, // shows only where the mask is filled
	Fill,   // makes the mask
};

std::string corners();
std::string pixels(Material::Effect effect, Mask mask, bool letters);
} // namespace Shaders

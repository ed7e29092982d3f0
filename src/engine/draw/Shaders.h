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

// A letter's corners tell where its edge lies and how sharp it is, as a part of this.
inline constexpr float sharpest = 1024;

std::string corners();
std::string pixels(Material::Effect effect, Mask mask, bool letters);
} // namespace Shaders

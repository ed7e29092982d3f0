#pragma once

#include <vector>

// From how much of each pixel a shape covers (0 to 1) to how far each pixel's centre is from the shape's edge, in
// pixels: positive outside, negative inside.
std::vector<float> distanceField(const std::vector<float>& cover, int width, int height);

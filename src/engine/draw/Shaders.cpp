/*
 * Puts together the text of the two stages of a graphics card program. corners() gives the first,
 * which turns pixel places into clip space and multiplies colours by their opacity. pixels() gives
 * the second, in which a texel is tinted, goes through one effect and is then masked. The outputs
 * of the first must match the inputs of the second in name and type, or the two won't link.
 */
#include "engine/draw/Shaders.h"

namespace {
// Nothing may stand before #version, not even a line break, so the text starts right after the
// bracket.
constexpr const char* head = R"(#version 300 es
precision highp float;
precision highp sampler2DArray;
uniform vec2 screen; // width, height
)";

constexpr const char* cornerBody = R"(
layout(location = 0) in vec2 place;
layout(location = 1) in vec3 texel;
layout(location = 2) in vec2 within;
layout(location = 3) in vec4 color;
layout(location = 4) in vec2 contrast; // and what is added
out vec2 at;
flat out float layer;
flat out vec2 ink;
out vec2 spot; // for patterns, which lie on a picture, but across all letters of a text
out vec4 tint;
void main() {
	gl_Position = vec4(place / screen * 2.0 - 1.0, 0.0, 1.0);
	at = texel.xy;
	layer = texel.z;
	ink = contrast;
	spot = contrast == vec2(1.0, 0.0) ? within : place / 300.0;
	tint = vec4(color.rgb * color.a, color.a);
}
)";

constexpr const char* pixelHead = R"(
uniform sampler2DArray sheet;
uniform sampler2D mask;
uniform vec4 first, second; // the material's properties
in vec2 at;
flat in float layer;
flat in vec2 ink;
in vec2 spot;
in vec4 tint;
out vec4 shown;
)";

// Each effect changes a colour that is multiplied by its opacity.
const char* effectBody(Material::Effect effect) {
	// Each text has to define effect(vec4), since the main() that pixels() writes calls it by that
	// name.
	switch (effect) {
	case Material::Effect::Plain:
	case Material::Effect::Shade:
		return "vec4 effect(vec4 c) { return c; }";
	case Material::Effect::Light:
		return "vec4 effect(vec4 c) { return vec4(c.rgb, 0.0); }";
	case Material::Effect::Grey:
		return R"(vec4 effect(vec4 c) {
	return vec4(mix(c.rgb, vec3(dot(c.rgb, vec3(0.299, 0.587, 0.114))), first.x), c.a);
})";
	case Material::Effect::Faded:
		return "vec4 effect(vec4 c) { return vec4(mix(c.rgb, second.rgb * c.a, first.x), c.a) * second.a; }";
	case Material::Effect::Glow:
		return "vec4 effect(vec4 c) { return vec4(mix(c.rgb, second.rgb * c.a, first.x * second.a), c.a); }";
	case Material::Effect::Shine:
		// The band moves right as first.x grows, with a narrower one 0.27 behind it. For spots
		// from 0 to 1, both lie off the picture at first.x 0 and at 1.
		return R"(vec4 effect(vec4 c) {
	float way = spot.x + spot.y * 0.4 - first.x * 4.0 + 0.5;
	float light = max(smoothstep(0.15, 0.12, abs(way)), smoothstep(0.06, 0.03, abs(way + 0.27)));
	light *= smoothstep(0.32, 0.45, max(c.r, max(c.g, c.b)) / max(c.a, 0.01)); // dark outlines stay as they are
	return vec4(mix(c.rgb, second.rgb * c.a, light * second.a), c.a);
})";
	case Material::Effect::Dissolve:
		// At first.x 1, solid is at most 1 - 1.1 + 0.08 = -0.02, so nothing is left. At 0 the
		// colour passes unchanged, without a rim.
		return R"(float chance(vec2 p) { return fract(sin(dot(p, vec2(12.99, 78.23))) * 43758.55); }
float cloud(vec2 p) {
	vec2 cell = floor(p), t = smoothstep(0.0, 1.0, p - cell);
	return mix(mix(chance(cell), chance(cell + vec2(1, 0)), t.x),
			   mix(chance(cell + vec2(0, 1)), chance(cell + vec2(1, 1)), t.x), t.y);
}
vec4 effect(vec4 c) {
	float solid = cloud(spot * 9.0) * 0.7 + cloud(spot * 23.0) * 0.3 - first.x * 1.1 + 0.08;
	vec3 rimmed = mix(second.rgb * c.a, c.rgb, smoothstep(0.04, 0.07, solid));
	return vec4(first.x > 0.0 ? rimmed : c.rgb, c.a) * (first.x > 0.0 ? smoothstep(0.0, 0.02, solid) : 1.0);
})";
	case Material::Effect::Cutout:
		// The hole's lower left corner is first.xy and its size second.xy, in parts of the screen.
		// A width of 0 makes no hole.
		return R"(vec4 effect(vec4 c) {
	vec2 half_ = second.xy * screen * 0.5, from = abs(gl_FragCoord.xy - first.xy * screen - half_);
	float corner = min(24.0, min(half_.x, half_.y));
	float distance_ = length(max(from - half_ + corner, 0.0)) - corner;
	return c * (half_.x > 0.0 ? smoothstep(-1.0, 1.0, distance_) : 1.0);
})";
	}
	return "";
}
} // namespace

std::string Shaders::corners() { return std::string(head) + cornerBody; }

std::string Shaders::pixels(Material::Effect effect, Mask mask, bool letters) {
	std::string text = std::string(head) + pixelHead + effectBody(effect);
	text += "\nvoid main() {\n";
	text += "\tvec4 texel = texture(sheet, vec3(at, layer));\n";
	// This comes before tint and effect, so that they work on the finished letter. With ink (4,
	// -1.5), 0.5 stays 0.5 and 0.3 becomes 0.
	if (letters) text += "\ttexel = clamp(texel * ink.x + ink.y, 0.0, 1.0);\n";
	text += "\tshown = effect(texel * tint);\n";
	if (mask == Mask::Inside) text += "\tshown *= texture(mask, gl_FragCoord.xy / screen).r;\n";
	// Puts the opacity into red too, which is the channel that Mask::Inside reads.
	if (mask == Mask::Fill) text += "\tshown = shown.aaaa;\n";
	return text + "}\n";
}

#pragma once

#include "engine/interface/Label.h"

// Where a part of a thing of the interface or of the yard lies in the coordinates of a sheet over them.
inline Rect areaOf(const Object& thing, Rect part, const Object& sheet) {
	const Affine toSheet = sheet.placement().inverse() * thing.placement();
	const Vec2 one = toSheet.apply(part.corner()), other = toSheet.apply({part.right(), part.top()});
	return {std::min(one.x, other.x), std::min(one.y, other.y), std::abs(other.x - one.x), std::abs(other.y - one.y)};
}

inline Rect areaOf(const Object& thing, const Object& sheet) { return areaOf(thing, thing.rect(), sheet); }

// The same for the words of a label, which often has more room than they take.
inline Rect areaOf(const Label& label, const Object& sheet) {
	const Rect room = label.area();
	const Vec2 left = room.size() - label.layout().size();
	const TextStyle& style = label.style();
	const float before = style.align == TextAlign::Left ? 0 : style.align == TextAlign::Centre ? 0.5f : 1;
	const float below = style.rise == TextRise::Bottom ? 0 : style.rise == TextRise::Middle ? 0.5f : 1;
	return areaOf(*label.object(),
	              {room.x + left.x * before, room.y + left.y * below, room.width - left.x, room.height - left.y},
	              sheet);
}

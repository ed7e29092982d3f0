#pragma once

#include "engine/draw/DrawOrder.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"

#include <optional>

// A text or a picture as it lies on the screen. All areas are in units of the canvas, from the screen's lower left.
class SeenGraphic {
public:
	// Nothing where the player sees nothing of it.
	static std::optional<SeenGraphic> of(const DrawOrder::Entry& entry);

	// One of the two is null.
	const Label* label() const { return m_label; }
	const Image* picture() const { return m_picture; }
	const Object& object() const { return *m_entry->graphic->object(); }
	bool isInterface() const { return m_entry->layer >= SortingLayer::UI; }
	bool isTurned() const { return std::abs(object().placement().b) > 0.02f * std::abs(object().placement().a); }
	// What it is and where it stands.
	std::string name() const;

	// As far as it is seen; of a text, what its letters take.
	Rect area() const { return m_area; }
	// A text's letters, and the room that it was given, also where nobody sees them.
	Rect letters() const { return hull(m_wholeLines); }
	Rect room() const;
	// What a window in the interface leaves open, if it lies in one.
	std::optional<Rect> opening() const;

	bool touches(const SeenGraphic& other) const;
	// Whether a picture before or behind a text is too close to it. What is written on a picture isn't beside it.
	bool isCrowdedBy(const SeenGraphic& picture) const;
	// Whether it covers more of the other than a brush with the edge.
	bool hides(const SeenGraphic& other) const;
	// Whether more of it than its shadow lies in an area.
	bool liesIn(const Rect& area) const;
	// Whether all that is seen of the other lies within.
	bool holds(const SeenGraphic& other) const { return holds(m_area, other.m_area); }
	static bool holds(const Rect& outer, const Rect& inner);
	static Rect screen();

private:
	static Rect hull(const std::vector<Rect>& areas);
	bool isInkedIn(const Rect& area) const;

	const DrawOrder::Entry* m_entry = nullptr;
	const Label* m_label = nullptr;
	const Image* m_picture = nullptr;
	Rect m_area;
	std::vector<Rect> m_lines, m_wholeLines; // of a text
};

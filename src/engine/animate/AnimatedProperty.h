#pragma once

#include "engine/scene/Object.h"

#include <array>
#include <string>

class Sprite;

// What an animated property is at a moment: up to four numbers, or a sprite.
struct AnimatedValue {
	std::array<float, 4> numbers{};
	Ref<Sprite> sprite;

	friend bool operator==(const AnimatedValue&, const AnimatedValue&) = default;
};

// One thing about an object that clips change, as content names it: the object by its name or path, anywhere below the
// animator; then its "at", "turn", "scale", "size" or "active", or a field of one of its components.
struct AnimatedProperty {
	std::string path;
	std::string component; // may be left open: the first one that has the field
	std::string name;

	friend bool operator==(const AnimatedProperty&, const AnimatedProperty&) = default;
	std::string described() const;
};

// The property on a real object, found once and then read and written fast.
class AnimatedTarget {
public:
	AnimatedTarget(Object& root, const AnimatedProperty& property);

	// Without it, nothing happens.
	bool isThere() const { return m_access && m_object && (!m_field || m_component); }
	AnimatedValue read() const;
	void write(const AnimatedValue& value) const;
	// How it goes from one value to another: evenly, the shorter way round, or at once.
	enum class Change { Even, Angle, Jump };
	Change change() const;

private:
	struct Access;
	void findField(const AnimatedProperty& property);

	const Access* m_access = nullptr;
	Ref<Object> m_object;
	Ref<Component> m_component;
	void* m_field = nullptr;
};

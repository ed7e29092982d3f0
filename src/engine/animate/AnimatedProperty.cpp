/*
 * Ties a property named by content to a real object, and moves its value in and out as up to four
 * numbers or a sprite. The constructor finds the object by its path, then looks for the name among
 * the object's own properties and, failing that, among the fields of its components. Either way
 * m_access ends up pointing to a static pair of functions, so reading and writing need no further
 * search. If nothing fits, it stays null: read then gives an empty value and write does nothing.
 */
#include "engine/animate/AnimatedProperty.h"

#include <algorithm>

std::string AnimatedProperty::described() const {
	return joined(path, path.empty() ? "" : "/", component, component.empty() ? "" : ".", name);
}

namespace {
// These and as() are each other's reverse, so a new type needs both. Numbers that a type doesn't
// use stay 0.
AnimatedValue valueOf(float x) { return {{x}, {}}; }
AnimatedValue valueOf(int x) { return {{static_cast<float>(x)}, {}}; }
AnimatedValue valueOf(bool x) { return {{x ? 1.0f : 0.0f}, {}}; }
AnimatedValue valueOf(Vec2 v) { return {{v.x, v.y}, {}}; }
AnimatedValue valueOf(Vec3 v) { return {{v.x, v.y, v.z}, {}}; }
AnimatedValue valueOf(Color c) { return {{c.r, c.g, c.b, c.a}, {}}; }
AnimatedValue valueOf(Ref<Sprite> sprite) { return {{}, sprite}; }

template<class T> T as(const AnimatedValue& value) {
	const auto [x, y, z, w] = value.numbers;
	if constexpr (std::same_as<T, Ref<Sprite>>) {
		return value.sprite;
	} else if constexpr (std::same_as<T, Color>) {
		return {x, y, z, w};
	} else if constexpr (std::same_as<T, Vec3>) {
		return {x, y, z};
	} else if constexpr (std::same_as<T, Vec2>) {
		return {x, y};
	} else if constexpr (std::same_as<T, int>) {
		// A value between two whole numbers goes to the nearest: 2.6 becomes 3, where a cast would
		// give 2.
		return static_cast<int>(std::lround(x));
	} else {
		// Left are float and bool; for a bool, anything but 0 is true.
		return static_cast<T>(x);
	}
}
} // namespace

// How a property is read and written, and how it goes from one value to another.
struct AnimatedTarget::Access {
	Change change;
	// One signature serves both kinds: a property of the object ignores the field, and a field
	// ignores the object.
	AnimatedValue (*read)(const Object& object, const void* field);
	void (*write)(Object& object, void* field, const AnimatedValue& value);

	// Getter and setter are template arguments, so the lambdas capture nothing and can become
	// plain function pointers. The type to convert to is taken from what the getter returns.
	template<auto get, auto set, Change change = Change::Even>
	static constexpr Access property{change, [](const Object& object, const void*) { return valueOf((object.*get)()); },
	                                 [](Object& object, void*, const AnimatedValue& value) {
		                                 (object.*set)(as<std::decay_t<decltype((object.*get)())>>(value));
	                                 }};
	// Whole numbers, bools and sprites have nothing in between, so they jump.
	template<class T> static constexpr Access field{
	    std::integral<T> || std::same_as<T, Ref<Sprite>> ? Change::Jump : Change::Even,
	    [](const Object&, const void* field) { return valueOf(*static_cast<const T*>(field)); },
	    [](Object&, void* field, const AnimatedValue& value) { *static_cast<T*>(field) = as<T>(value); }};

	static const Access* ofObject(std::string_view name, bool hasRect) {
		// Has to come before the plain "at", which would otherwise take objects with a rect as
		// well.
		if (name == "at" && hasRect) return &property<&Object::anchoredPosition, &Object::setAnchoredPosition>;
		if (name == "at") return &property<&Object::localPosition, &Object::setLocalPosition>;
		if (name == "turn") return &property<&Object::localAngles, &Object::setLocalAngles, Change::Angle>;
		if (name == "scale") return &property<&Object::localScale, &Object::setLocalScale>;
		if (name == "size") return &property<&Object::sizeDelta, &Object::setSizeDelta>;
		if (name == "active") return &property<&Object::active, &Object::setActive, Change::Jump>;
		return nullptr;
	}
	// Types are compared by the address of their ValueType. A type that isn't listed gives null
	// and can't be animated.
	static const Access* ofField(const ValueType* type) {
		static const std::pair<const ValueType*, const Access*> accesses[] = {
		    {&valueType<float>(), &field<float>},
		    {&valueType<Vec2>(), &field<Vec2>},
		    {&valueType<Vec3>(), &field<Vec3>},
		    {&valueType<Color>(), &field<Color>},
		    {&valueType<int>(), &field<int>},
		    {&valueType<bool>(), &field<bool>},
		    {&valueType<Ref<Sprite>>(), &field<Ref<Sprite>>}};
		const auto found = std::ranges::find(accesses, type, &std::pair<const ValueType*, const Access*>::first);
		return found == std::end(accesses) ? nullptr : found->second;
	}
};

namespace {
// The nearest that the path leads to, from the root or from something below it.
Ref<Object> findBelow(Ref<Object> root, std::string_view path) {
	// Goes down level by level, trying the path from every object of one level before any of the
	// next, so a shallow match wins over a deep one.
	std::vector<Ref<Object>> level{root};
	while (!level.empty()) {
		std::vector<Ref<Object>> next;
		for (const Ref<Object>& from : level) {
			if (const Ref<Object> found = from->find(path)) return found;
			std::ranges::copy(from->children(), std::back_inserter(next));
		}
		level = std::move(next);
	}
	return {};
}
} // namespace

AnimatedTarget::AnimatedTarget(Object& root, const AnimatedProperty& property)
    : m_object(findBelow(root, property.path)) {
	if (!m_object) return;
	m_access = Access::ofObject(property.name, m_object->hasRect());
	if (!m_access) findField(property);
}

void AnimatedTarget::findField(const AnimatedProperty& property) {
	for (const Ref<Component>& component : m_object->components()) {
		const ClassInfo& info = ClassInfo::of(*component);
		const Field* field = info.field(property.name);
		if (!field || (!property.component.empty() && !info.is(property.component))) continue;
		m_access = Access::ofField(field->type);
		// Kept because m_field points into the component: isThere asks for it before each access.
		m_component = component;
		// The offset counts from the pointer that info.self gives, which is why it isn't added to
		// the component's own.
		m_field = static_cast<char*>(info.self(component.get())) + field->offset;
		// If the field's type can't be animated, a later component may still have a fitting one of
		// that name.
		if (m_access) return;
	}
}

AnimatedTarget::Change AnimatedTarget::change() const { return m_access ? m_access->change : Change::Jump; }

AnimatedValue AnimatedTarget::read() const { return isThere() ? m_access->read(*m_object, m_field) : AnimatedValue(); }

void AnimatedTarget::write(const AnimatedValue& value) const {
	if (isThere()) m_access->write(*m_object, m_field, value);
}

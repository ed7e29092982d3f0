#pragma once

#include "engine/base/Geometry.h"
#include "engine/scene/Component.h"

#include <memory>
#include <string>
#include <vector>

// A named thing in the scene's tree: a place, perhaps a rectangle, and the components that make it do something.
// Its parent owns it; everyone else holds a Ref.
class Object final : public Referent {
public:
	// A new empty object, at the top of the scene unless a parent is given.
	static Ref<Object> make(std::string name, Ref<Object> parent = {});
	~Object() override;

	const std::string& name() const { return m_name; }
	void setName(std::string name) { m_name = std::move(name); }
	// Cameras choose by layers what they show. An object without one of its own is on its parent's.
	int layer() const { return m_layer != 0 || !m_parent ? m_layer : m_parent->layer(); }
	void setLayer(int layer) { m_layer = layer; }

	// Its own switch, and whether all above it are on as well.
	bool active() const { return m_active; }
	bool shown() const { return m_shown; }
	void setActive(bool active);

	// The tree. The top of a scene is nobody's child.
	Ref<Object> parent() const;
	Ref<Object> root();
	std::size_t childCount() const { return m_children.size(); }
	Ref<Object> child(std::size_t index) const;
	std::vector<Ref<Object>> children() const;
	// By a path of names such as "Panel/Title"; "." is the object itself, ".." its parent.
	Ref<Object> find(std::string_view path);
	bool isUnder(const Object& other) const;
	enum class Keep { LocalPlace, WorldPlace };
	void setParent(Ref<Object> parent, Keep keep = Keep::LocalPlace);
	int siblingIndex() const;
	void setSiblingIndex(int index);
	void setFirstSibling() { setSiblingIndex(0); }
	void setLastSibling();
	// Lives on when the scene changes.
	void keepOverScenes();

	// Components: of this class or derived from it, the first there is.
	template<class T> Ref<T> add() { return add(classInfo<T>()).template as<T>(); }
	Ref<Component> add(const ClassInfo& info);
	template<class T> Ref<T> find() const;
	template<class T> std::vector<Ref<T>> findAll() const;
	template<class T> Ref<T> findBelow() const; // here or below, hidden ones too
	template<class T> std::vector<Ref<T>> findAllBelow() const;
	template<class T> Ref<T> findAbove() const; // here or above
	std::vector<Ref<Component>> components() const;

	// Where it is, beside its parent and in the world. Angles are degrees.
	Vec3 localPosition() const;
	void setLocalPosition(Vec3 position);
	Vec3 localAngles() const { return m_angles; }
	void setLocalAngles(Vec3 angles);
	Vec3 localScale() const { return m_scale; }
	void setLocalScale(Vec3 scale);
	Vec3 position() const;
	void setPosition(Vec3 position);
	Vec3 angles() const;
	void setAngles(Vec3 angles);
	Vec3 scale() const;
	// From its own coordinates to the world's.
	const Affine& placement() const;

	// A rectangle, which parts of the interface have: anchored to the parent's by two points given as shares of
	// it, and as much larger as sizeDelta says.
	bool hasRect() const { return m_frame != nullptr; }
	void addRect();
	Vec2 anchorMin() const { return frame().anchorMin; }
	Vec2 anchorMax() const { return frame().anchorMax; }
	void setAnchors(Vec2 min, Vec2 max);
	Vec2 pivot() const { return frame().pivot; }
	void setPivot(Vec2 pivot);
	Vec2 anchoredPosition() const { return frame().anchoredPosition; }
	void setAnchoredPosition(Vec2 position);
	Vec2 sizeDelta() const { return frame().sizeDelta; }
	void setSizeDelta(Vec2 delta);
	Vec2 size() const { return rect().size(); }
	void setSize(Vec2 size);
	void setWidth(float width) { setSize({width, size().y}); }
	Rect rect() const; // in its own coordinates, whose origin is the pivot
	// Lower left, upper left, upper right, lower right.
	std::array<Vec2, 4> worldCorners() const;

	// The size it wants has changed, or its place among its siblings: whatever lays it out does so anew before any
	// place is read again.
	void rearrange();
	// Lays out what these objects hold.
	using Arrange = void (*)(const std::vector<Ref<Object>>&);
	static void setLayout(Arrange arrange) { s_arrange = arrange; }

	std::string described() const override;

private:
	friend class Component;
	friend class DrawOrder;
	friend class Template;
	friend class World;
	friend Ref<Object> copy(Ref<Object>, Ref<Object>, Keep);
	friend void destroyNow(Ref<Object>);

	struct Frame {
		Vec2 anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f}, pivot{0.5f, 0.5f}, anchoredPosition, sizeDelta{100, 100};
		Vec2 anchor, placedFrom, placedBy; // what the local position was last worked out from
		Vec2 arrangedSize{-1, -1};         // at which what it holds was last laid out
	};

	explicit Object(std::string name) : m_name(std::move(name)) {}
	Component& attach(std::unique_ptr<Component> component);
	Object& adopt(std::unique_ptr<Object> child);
	std::unique_ptr<Object> release();
	std::unique_ptr<Object> copyShape(Copying& copying) const;
	void copyFields(const Object& original, const Copying& copying);
	void refreshShown();
	void collect(std::vector<Ref<Object>>& below);
	void collectAll(std::vector<Ref<Object>>& below);
	void remove();
	void retireAll();

	const Frame& frame() const;
	void change(Vec2 Frame::*part, Vec2 value);
	enum class Layout { Settled, Displaced, Changed };
	void waitForLayout(Layout reason) const;
	bool needsLayout();
	static void arrangeWaiting();
	void settle() const;
	void displace() const;
	void setWorldPlace(const Affine& world, float z);

	std::string m_name;
	int m_layer = 0;
	bool m_active = true;
	bool m_shown = false;
	bool m_isSceneRoot = false;
	bool m_isArranged = false; // a component of it lays things out
	mutable Layout m_layout = Layout::Settled;
	Object* m_parent = nullptr;
	std::vector<std::unique_ptr<Object>> m_children;
	std::vector<std::unique_ptr<Component>> m_components;

	mutable Vec3 m_position;
	Vec3 m_angles;
	Vec3 m_scale{1, 1, 1};
	std::unique_ptr<Frame> m_frame;

	// What follows from the place of this object and of those above it, worked out when it is asked for.
	mutable bool m_isSettled = false;
	mutable Affine m_world;
	mutable float m_worldZ = 0;
	mutable Rect m_rect;

	static inline Arrange s_arrange = nullptr;
	static inline std::vector<Ref<Object>> s_waitingForLayout;
	static inline bool s_isArranging = false;

	FIELDS(Object)
	OPERATIONS(Object, setActive)
};

// A copy of a template, or of anything live, with its fields as they are now. What they refer to inside the
// original is inside the copy; listeners stay behind. Keeping the local place puts it under the new parent as it
// stood under the old one.
Ref<Object> copy(Ref<Object> original, Ref<Object> parent = {}, Object::Keep keep = Object::Keep::LocalPlace);
template<std::derived_from<Component> T>
Ref<T> copy(Ref<T> original, Ref<Object> parent = {}, Object::Keep keep = Object::Keep::LocalPlace);

// Removes an object, or a single component, at the end of the frame, or after some seconds of game time. Destroying
// nothing does nothing.
void destroy(Ref<Object> object, double seconds = 0);
void destroy(Ref<Component> component, double seconds = 0);
void destroyNow(Ref<Object> object);

template<class T> Ref<T> Object::find() const {
	for (const auto& component : m_components) {
		if (auto* wanted = dynamic_cast<T*>(component.get())) return wanted;
	}
	return {};
}

template<class T> std::vector<Ref<T>> Object::findAll() const {
	std::vector<Ref<T>> all;
	for (const auto& component : m_components) {
		if (auto* wanted = dynamic_cast<T*>(component.get())) all.push_back(wanted);
	}
	return all;
}

template<class T> Ref<T> Object::findBelow() const {
	if (const Ref<T> own = find<T>()) return own;
	for (const auto& child : m_children) {
		if (const Ref<T> below = child->findBelow<T>()) return below;
	}
	return {};
}

template<class T> std::vector<Ref<T>> Object::findAllBelow() const {
	std::vector<Ref<T>> all = findAll<T>();
	for (const auto& child : m_children) {
		const auto below = child->findAllBelow<T>();
		all.insert(all.end(), below.begin(), below.end());
	}
	return all;
}

template<class T> Ref<T> Object::findAbove() const {
	for (const Object* object = this; object; object = object->m_parent) {
		if (const Ref<T> wanted = object->find<T>()) return wanted;
	}
	return {};
}

template<class T> Ref<T> Component::find() const { return object()->find<T>(); }

template<std::derived_from<Component> T> Ref<T> copy(Ref<T> original, Ref<Object> parent, Object::Keep keep) {
	const Ref<Object> object = original->object();
	const auto components = object->components();
	const auto place = std::find(components.begin(), components.end(), Ref<Component>(original)) - components.begin();
	return copy(object, parent, keep)->components()[place].template as<T>();
}

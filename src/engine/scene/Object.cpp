/*
 * Keeps the tree of objects, tells components when they are shown or hidden, and works out places
 * on demand. A change of place only marks a branch as unsettled; placement then runs the layouts
 * that wait in a list shared by all objects, and settles from the top down. Shown flags are
 * different: refreshShown brings the whole branch up to date at once and then runs the hooks.
 * Moves in the tree go through release and adopt, and neither of them updates the shown flags, so
 * refreshShown has to follow.
 */
#include "engine/scene/Object.h"

#include "engine/base/Log.h"
#include "engine/scene/World.h"

#include <algorithm>
#include <numbers>
#include <utility>

LISTED(Object)

namespace {
constexpr float inRadians = std::numbers::pi_v<float> / 180;

// Turns about z, then x, then y; seen from the front, the latter two only flatten or mirror.
Affine placed(Vec3 position, Vec3 angles, Vec3 scale) {
	Affine place{scale.x, 0, 0, scale.y, position.x, position.y};
	if (angles.x == 0 && angles.y == 0 && angles.z == 0) return place;
	const float sx = std::sin(angles.x * inRadians), cx = std::cos(angles.x * inRadians);
	const float sy = std::sin(angles.y * inRadians), cy = std::cos(angles.y * inRadians);
	const float sz = std::sin(angles.z * inRadians), cz = std::cos(angles.z * inRadians);
	// (a, b) is where the x axis goes and (c, d) the y axis. With z at 90 and a scale of (2, 3), a
	// = 0, b = 2, c = -3 and d = 0, apart from rounding. With only y at 180, a = -2 and d = 3, a
	// mirror image.
	place.a = (cy * cz + sy * sx * sz) * scale.x;
	place.b = cx * sz * scale.x;
	place.c = (sy * sx * cz - cy * sz) * scale.y;
	place.d = cx * cz * scale.y;
	return place;
}
} // namespace

Object::~Object() = default;

Ref<Object> Object::make(std::string name, Ref<Object> parent) {
	Object& above = parent ? *parent : World::scene();
	Object& object = above.adopt(std::unique_ptr<Object>(new Object(std::move(name))));
	object.refreshShown();
	return object;
}

std::string Object::described() const {
	const Ref<Object> above = parent();
	return above ? joined(above->described(), "/", m_name) : m_name;
}

void Object::setActive(bool active) {
	if (active != m_active) rearrange();
	m_active = active;
	refreshShown();
}

// Everything below learns at once whether it is shown; only then do hooks run, which may change it all again.
void Object::refreshShown() {
	const bool shown = m_active && (m_isSceneRoot || (m_parent && m_parent->m_shown));
	if (shown == m_shown) return;
	std::vector<Ref<Object>> changed;
	// Must be set before collect, which derives the children's flags from it.
	m_shown = shown;
	collect(changed);
	const auto forEach = [&](auto act) {
		for (const Ref<Object>& object : changed) {
			if (!object) continue;
			for (const Ref<Component>& component : object->components()) {
				// A hook may have removed or switched objects that are still to come. Those whose
				// flag no longer matches are passed over, because the nested refreshShown has
				// dealt with them.
				if (component && object && object->m_shown == shown) act(*component);
			}
		}
	};
	if (shown) {
		// Two passes, so that when enabled runs, the components that came with the branch have all
		// had their created hook, wherever they stand in it.
		forEach([](Component& component) { component.runCreated(); });
		forEach([](Component& component) { component.refreshLive(); });
	} else {
		forEach([](Component& component) {
			component.refreshLive();
			// Needed for components that are switched off too: their tasks run on while the object
			// is shown, and refreshLive finds nothing to change for them.
			component.stopTasks();
		});
	}
}

void Object::collect(std::vector<Ref<Object>>& below) {
	below.emplace_back(this);
	for (const auto& child : m_children) {
		const bool shown = m_shown && child->m_active;
		// A child whose flag already fits is left out with its whole branch, which depends on
		// nothing else above. Under a parent that is now shown, a switched-off child stays at
		// false and nothing below it is visited.
		if (shown == child->m_shown) continue;
		child->m_shown = shown;
		child->collect(below);
	}
}

Ref<Object> Object::parent() const { return m_parent && !m_parent->m_isSceneRoot ? m_parent : nullptr; }

Ref<Object> Object::root() {
	Object* top = this;
	while (top->m_parent && !top->m_parent->m_isSceneRoot) top = top->m_parent;
	return top;
}

Ref<Object> Object::child(std::size_t index) const {
	return index < m_children.size() ? m_children[index].get() : nullptr;
}

std::vector<Ref<Object>> Object::children() const {
	std::vector<Ref<Object>> children;
	children.reserve(m_children.size());
	for (const auto& child : m_children) children.emplace_back(child.get());
	return children;
}

Ref<Object> Object::find(std::string_view path) {
	if (path.empty() || path == ".") return this;
	const auto name = path.substr(0, path.find('/'));
	// For "Panel/Title" the name is "Panel" and the rest "Title". A last name has no slash after
	// it, so name.size() + 1 would lie past the end; the minimum makes the rest empty, which finds
	// the object itself.
	const auto rest = path.substr(std::min(name.size() + 1, path.size()));
	if (name == ".") return find(rest);
	// Uses m_parent and not parent(), so a path from a top object can go through the scene root to
	// its siblings.
	if (name == "..") return m_parent ? m_parent->find(rest) : nullptr;
	for (const auto& child : m_children) {
		if (child->m_name != name) continue;
		// Siblings may share a name. If the rest of the path fails below one, the next is tried.
		if (const Ref<Object> found = child->find(rest)) return found;
	}
	return {};
}

// An object counts as under itself, which is how setParent also refuses to make it its own parent.
bool Object::isUnder(const Object& other) const {
	const Object* above = this;
	while (above && above != &other) above = above->m_parent;
	return above != nullptr;
}

Object& Object::adopt(std::unique_ptr<Object> child) {
	child->m_parent = this;
	child->displace();
	child->rearrange();
	return *m_children.emplace_back(std::move(child));
}

std::unique_ptr<Object> Object::release() {
	// Comes first, while m_parent still leads to the layouts that are about to lose this child.
	// The object must have a parent.
	rearrange();
	auto& siblings = m_parent->m_children;
	const auto place =
	    std::find_if(siblings.begin(), siblings.end(), [this](const auto& other) { return other.get() == this; });
	// Moved out before the erase, which would otherwise destroy the object.
	std::unique_ptr<Object> self = std::move(*place);
	siblings.erase(place);
	m_parent = nullptr;
	return self;
}

void Object::setParent(Ref<Object> parent, Keep keep) {
	Object& above = parent ? *parent : World::scene();
	if (above.isUnder(*this)) throw std::runtime_error(joined(described(), " can't be put below itself"));
	// Read before the move, as the place follows from the old parents. placement also brings
	// m_worldZ up to date, so the next line has to come after it.
	const Affine world = placement();
	const float z = m_worldZ;
	above.adopt(release());
	if (keep == Keep::WorldPlace) setWorldPlace(world, z);
	refreshShown();
}

int Object::siblingIndex() const {
	const auto& siblings = m_parent->m_children;
	return static_cast<int>(
	    std::find_if(siblings.begin(), siblings.end(), [this](const auto& other) { return other.get() == this; }) -
	    siblings.begin());
}

void Object::setSiblingIndex(int index) {
	auto& siblings = m_parent->m_children;
	const int from = siblingIndex(), to = std::clamp(index, 0, static_cast<int>(siblings.size()) - 1);
	const auto begin = siblings.begin();
	// Moving index 0 to 2 in A B C D turns the first three left by one: B C A D. Moving 3 to 1
	// turns the last three right: A D B C.
	if (from < to) std::rotate(begin + from, begin + from + 1, begin + to + 1);
	if (from > to) std::rotate(begin + to, begin + from, begin + from + 1);
	if (from != to) rearrange();
}

void Object::setLastSibling() { setSiblingIndex(static_cast<int>(m_parent->m_children.size()) - 1); }

void Object::keepOverScenes() {
	// The whole branch from its topmost object moves, not just this object.
	Object& top = *root();
	if (top.m_parent == &World::persistent()) return;
	World::persistent().adopt(top.release());
	top.refreshShown();
}

Component& Object::attach(std::unique_ptr<Component> component) {
	component->m_object = this;
	Component& added = *m_components.emplace_back(std::move(component));
	// The rectangle comes before rearrange, which does nothing without one, and before the hooks,
	// which may read it.
	if (added.needsRect()) addRect();
	if (added.arranges()) {
		m_isArranged = true;
		rearrange();
	}
	if (m_shown) {
		added.runCreated();
		added.refreshLive();
	}
	return added;
}

Ref<Component> Object::add(const ClassInfo& info) {
	if (!info.create || !info.is("Component")) throw std::runtime_error(joined(info.name, " is no component"));
	return attach(std::unique_ptr<Component>(static_cast<Component*>(info.referent(info.create()))));
}

std::vector<Ref<Component>> Object::components() const {
	std::vector<Ref<Component>> components;
	components.reserve(m_components.size());
	for (const auto& component : m_components) components.emplace_back(component.get());
	return components;
}

// Copying goes in two passes, so that references find their copies wherever they stand.

std::unique_ptr<Object> Object::copyShape(Copying& copying) const {
	std::unique_ptr<Object> made(new Object(m_name));
	copying.add(*this, *made);
	made->m_layer = m_layer;
	made->m_active = m_active;
	made->m_position = m_position;
	made->m_angles = m_angles;
	made->m_scale = m_scale;
	if (m_frame) made->m_frame = std::make_unique<Frame>(*m_frame);
	made->m_isArranged = m_isArranged;
	if (m_isArranged) made->waitForLayout(Layout::Changed);
	// The twins are put in directly and not through attach, so no hook runs before copyFields has
	// filled them.
	for (const auto& component : m_components) {
		const ClassInfo& info = ClassInfo::of(*component);
		std::unique_ptr<Component> twin(static_cast<Component*>(info.referent(info.create())));
		twin->m_object = made.get();
		copying.add(*component, *twin);
		made->m_components.push_back(std::move(twin));
	}
	for (const auto& child : m_children) made->adopt(child->copyShape(copying));
	return made;
}

void Object::copyFields(const Object& original, const Copying& copying) {
	// Pairs originals and copies by index. This holds only while both have the same components and
	// children in the same order, so it must run before any hook can add or remove some.
	for (std::size_t i = 0; i < m_components.size(); ++i) {
		const ClassInfo& info = ClassInfo::of(*m_components[i]);
		info.copy(info.self(original.m_components[i].get()), info.self(m_components[i].get()), copying);
	}
	for (std::size_t i = 0; i < m_children.size(); ++i) m_children[i]->copyFields(*original.m_children[i], copying);
}

Ref<Object> copy(Ref<Object> original, Ref<Object> parent, Object::Keep keep) {
	Object& from = *original;
	Copying copying;
	std::unique_ptr<Object> made = from.copyShape(copying);
	made->copyFields(from, copying);
	Object& above = parent ? *parent : World::scene();
	Object& object = above.adopt(std::move(made));
	if (keep == Object::Keep::WorldPlace) object.setWorldPlace(from.placement(), from.m_worldZ);
	// Taken before the hooks run, since they may remove the copy; the plain reference isn't used
	// after that.
	const Ref<Object> handle(object);
	object.refreshShown();
	return handle;
}

// Places.

void Object::displace() const {
	// Whatever is below an unsettled object is unsettled as well, because settle does the parents
	// first. So the walk can stop here.
	if (!m_isSettled) return;
	m_isSettled = false;
	if (m_isArranged) waitForLayout(Layout::Displaced);
	for (const auto& child : m_children) child->displace();
}

void Object::settle() const {
	if (m_isSettled) return;
	if (m_parent) m_parent->settle();
	// Example for x: the parent's rectangle starts at -200 and is 400 wide, the anchors are 0 and
	// 1, sizeDelta is -20 and the pivot 0.5. Then low = -200, high = 200, the size is 380, the
	// rectangle starts at -190 and the anchor is at 0.
	if (m_frame) {
		const Rect around = m_parent ? m_parent->m_rect : Rect{};
		const Vec2 low = around.corner() + around.size() * m_frame->anchorMin;
		const Vec2 high = around.corner() + around.size() * m_frame->anchorMax;
		const Vec2 size = high - low + m_frame->sizeDelta;
		m_rect = {-size.x * m_frame->pivot.x, -size.y * m_frame->pivot.y, size.x, size.y};
		m_frame->anchor = low + (high - low) * m_frame->pivot;
		// Left alone when neither input has changed: adding the offset to the anchor again could
		// round differently from the position that setLocalPosition stored.
		if (m_frame->anchor != m_frame->placedFrom || m_frame->anchoredPosition != m_frame->placedBy) {
			m_position = {m_frame->anchor + m_frame->anchoredPosition, m_position.z};
			m_frame->placedFrom = m_frame->anchor;
			m_frame->placedBy = m_frame->anchoredPosition;
		}
	}
	const Affine local = placed(m_position, m_angles, m_scale);
	m_world = m_parent ? m_parent->m_world * local : local;
	// Depths are simply added, neither turned nor scaled, so setPosition and setWorldPlace get the
	// local one by subtraction.
	m_worldZ = m_position.z + (m_parent ? m_parent->m_worldZ : 0);
	m_isSettled = true;
}

const Affine& Object::placement() const {
	// Layouts go first because they may move this object. While they run, arrangeWaiting returns
	// at once, so a layout can itself ask for places.
	if (!s_waitingForLayout.empty()) arrangeWaiting();
	settle();
	return m_world;
}

Vec3 Object::localPosition() const {
	if (m_frame) placement();
	return m_position;
}

void Object::setLocalPosition(Vec3 position) {
	if (m_frame) {
		// Brings the anchor up to date, from which the offset is measured next.
		placement();
		// What was set reads back to the bit.
		m_frame->placedBy = m_frame->anchoredPosition = position.xy() - m_frame->anchor;
	}
	m_position = position;
	displace();
}

void Object::setLocalAngles(Vec3 angles) {
	m_angles = angles;
	displace();
}

void Object::setLocalScale(Vec3 scale) {
	m_scale = scale;
	displace();
}

Vec3 Object::position() const {
	const Affine& world = placement();
	return {world.tx, world.ty, m_worldZ};
}

void Object::setPosition(Vec3 position) {
	if (!m_parent) return setLocalPosition(position);
	const Vec2 local = m_parent->placement().inverse().apply(position.xy());
	setLocalPosition({local, position.z - m_parent->m_worldZ});
}

Vec3 Object::angles() const {
	Vec3 total;
	for (const Object* object = this; object; object = object->m_parent) total += object->m_angles;
	return total;
}

void Object::setAngles(Vec3 angles) { setLocalAngles(m_parent ? angles - m_parent->angles() : angles); }

Vec3 Object::scale() const {
	Vec3 total{1, 1, 1};
	for (const Object* object = this; object; object = object->m_parent) {
		total = {total.x * object->m_scale.x, total.y * object->m_scale.y, total.z * object->m_scale.z};
	}
	return total;
}

void Object::setWorldPlace(const Affine& world, float z) {
	const Affine above = m_parent ? m_parent->placement() : Affine{};
	const Affine local = above.inverse() * world;
	// A negative determinant means a mirror image, which goes into the x scale. For a = -2, d = 3
	// and b = c = 0 it is -6, giving an angle of 0 and a scale of (-2, 3). For a = 0, b = 2, c =
	// -3, d = 0 it is 6, giving 90 degrees and (2, 3).
	const float mirrored = local.a * local.d - local.b * local.c < 0 ? -1.0f : 1.0f;
	const float width = std::hypot(local.a, local.b), height = std::hypot(local.c, local.d);
	m_angles = {0, 0, std::atan2(local.b * mirrored, local.a * mirrored) / inRadians};
	m_scale = {width * mirrored, height, m_scale.z};
	displace();
	setLocalPosition({local.tx, local.ty, z - (m_parent ? m_parent->m_worldZ : 0)});
}

// Rectangles.

const Object::Frame& Object::frame() const {
	if (!m_frame) throw std::runtime_error(joined(described(), " has no rectangle"));
	if (!s_waitingForLayout.empty()) arrangeWaiting();
	return *m_frame;
}

void Object::addRect() {
	if (m_frame) return;
	m_frame = std::make_unique<Frame>();
	// Settling with the new frame may replace the position by one worked out from the anchor.
	// Setting the old one again turns it into the matching anchoredPosition.
	const Vec3 place = m_position;
	displace();
	setLocalPosition(place);
}

// Writing doesn't wait for the layout: a list that is being filled is laid out once, when it is full.
void Object::change(Vec2 Frame::*part, Vec2 value) {
	if (!m_frame) throw std::runtime_error(joined(described(), " has no rectangle"));
	if (m_frame.get()->*part == value) return;
	m_frame.get()->*part = value;
	displace();
	// An offset alone changes no size, so the layouts above needn't run again.
	if (part != &Frame::anchoredPosition) rearrange();
}

void Object::setAnchors(Vec2 min, Vec2 max) {
	change(&Frame::anchorMin, min);
	change(&Frame::anchorMax, max);
}

void Object::setPivot(Vec2 pivot) { change(&Frame::pivot, pivot); }

void Object::setAnchoredPosition(Vec2 position) { change(&Frame::anchoredPosition, position); }

void Object::setSizeDelta(Vec2 delta) { change(&Frame::sizeDelta, delta); }

void Object::setSize(Vec2 size) {
	// Between separate anchors, sizeDelta is only what is added to their span. With a span of 400
	// and a delta of -20 the size is 380; asking for 300 gives 300 - 20 - 380 = -100, and 400 -
	// 100 = 300. On an axis whose anchors coincide the correction is 0.
	if (m_frame && m_frame->anchorMin != m_frame->anchorMax) size += sizeDelta() - rect().size();
	setSizeDelta(size);
}

Rect Object::rect() const {
	placement();
	return m_rect;
}

std::array<Vec2, 4> Object::worldCorners() const {
	const Affine& world = placement();
	return {world.apply({m_rect.x, m_rect.y}), world.apply({m_rect.x, m_rect.top()}),
	        world.apply({m_rect.right(), m_rect.top()}), world.apply({m_rect.right(), m_rect.y})};
}

// Layout.

void Object::rearrange() {
	// What a layout writes must not queue the layouts above it again. During a run, new work comes
	// through displace, and needsLayout drops it if the size is the same.
	if (!m_frame || s_isArranging) return;
	if (m_isArranged) waitForLayout(Layout::Changed);
	for (const Object* above = m_parent; above && above->m_isArranged; above = above->m_parent) {
		above->waitForLayout(Layout::Changed);
	}
}

void Object::waitForLayout(Layout reason) const {
	// Any other state means that it is already in the list, so it is entered once.
	if (m_layout == Layout::Settled) s_waitingForLayout.emplace_back(const_cast<Object*>(this));
	// Relies on the order of the enum: a later Displaced doesn't weaken a Changed.
	m_layout = std::max(m_layout, reason);
}

// Something that was only moved about still lies as it did.
bool Object::needsLayout() {
	// Reset before the layout runs, so that the object can be queued again for the next round.
	const Layout reason = std::exchange(m_layout, Layout::Settled);
	if (isUnder(World::templates())) return false; // copies are laid out, not what they are made from
	settle();
	return reason == Layout::Changed || m_rect.size() != m_frame->arrangedSize;
}

void Object::arrangeWaiting() {
	if (s_isArranging || !s_arrange) return;
	struct Arranging {
		Arranging() { s_isArranging = true; }
		~Arranging() { s_isArranging = false; }
	} arranging;
	// What one layout changes, another may depend on; rows that never agree must not stop the game.
	for (int round = 0; round < 8 && !s_waitingForLayout.empty(); ++round) {
		// Swapped out, so that what is queued during this round goes into the next. Whatever is
		// left after the last round stays in the list until a place is next asked for.
		std::vector<Ref<Object>> waiting;
		waiting.swap(s_waitingForLayout);
		std::erase_if(waiting, [](const Ref<Object>& object) { return !object || !object->needsLayout(); });
		s_arrange(waiting);
		// Noted after the layout, which may have changed the object's own size.
		for (const Ref<Object>& object : waiting) object->m_frame->arrangedSize = object->rect().size();
	}
}

/*
 * Pointer, wheel, keys and focus only change m_goal, the place the hall should reach. Once a
 * frame, update() limits that goal, brings m_position closer to it and lets place() move the rooms
 * and the layers behind them. During a drag the position follows the goal at once; otherwise it
 * glides.
 */
#include "hall/TouchScroll.h"

#include "engine/interface/Focus.h"
#include "engine/scene/Object.h"
#include "frame/screens/ScreenStack.h"
#include "hall/RoomControl.h"

LISTED(TouchScroll)

namespace {
// A glide covers two thirds of its way in this time.
constexpr float glideSeconds = 0.14f;

float frameSeconds() { return static_cast<float>(Time::unscaledFrame()); }
} // namespace

void TouchScroll::reveal(Ref<Object> thing) {
	constexpr float margin = 4.5f; // half a building, and the buttons at the window's edge
	// The thing's place within the hall, without the present scroll. With 12 here and a leeway of
	// 5.5, the goal is held between -17.5 and -6.5, so from a goal of 0 the thing comes to rest at
	// 5.5.
	const float inRoom = thing->position().x - m_position;
	const float leeway = std::max(0.0f, horizontalExtent() - margin);
	m_goal = std::clamp(m_goal, -leeway - inRoom, leeway - inRoom);
}

void TouchScroll::started() {
	if (const auto control = find<RoomControl>()) control->OnRoomChange.add({this, [this](Ref<Room>) { m_goal = 0; }});
}

// Stops a glide that is still under way.
void TouchScroll::dragPrepared(Vec2) { m_goal = m_position; }

void TouchScroll::dragBegan(Vec2 point) {
	m_dragging = true;
	m_pace = 0;
	// Keeping this distance prevents the hall from jumping to the pointer when the drag begins.
	m_diff = m_position - m_cam->screenToWorld(point).x;
}

void TouchScroll::dragged(Vec2 point) { m_goal = m_cam->screenToWorld(point).x + m_diff; }

void TouchScroll::dragEnded(Vec2) {
	m_dragging = false;
	// The hall runs on after the release: at 10 units a second, 1.4 units further.
	m_goal += m_pace * glideSeconds;
}

void TouchScroll::wheelTurned(Vec2 notches) {
	constexpr float notch = 1.5f;
	m_goal += (notches.y - notches.x) * notch;
}

void TouchScroll::update() {
	followKeys();
	followFocus();
	// Limited anew each frame, because the reach changes with the window.
	m_goal = limitScroll(m_goal);
	const float way = m_goal - m_position;
	// Comes before the return below so that the pace also falls while the pointer rests: 10
	// becomes 6, then 3.6.
	if (m_dragging) m_pace = lerp(m_pace, way / frameSeconds(), 0.4f);
	if (way == 0) return;
	const bool arrives = m_dragging || std::abs(way) < 0.005f;
	// The cap of 1 keeps a frame longer than the glide time from overshooting the goal.
	m_position = arrives ? m_goal : limitScroll(m_position + way * std::min(1.0f, frameSeconds() / glideSeconds));
	place();
}

void TouchScroll::followKeys() {
	constexpr float pace = 14;
	if (!ScreenStack::instance().isBaseOnTop()) return;
	// While a control shows the focus, the arrows lead to the next one.
	const auto holds = [](Key letter, Key arrow) {
		return Input::held(letter) || (Input::held(arrow) && !Focus::isShown());
	};
	if (holds(Key::A, Key::Left)) m_goal += pace * frameSeconds();
	if (holds(Key::D, Key::Right)) m_goal -= pace * frameSeconds();
}

void TouchScroll::followFocus() {
	const Ref<Control> focus = Focus::isShown() ? Focus::control() : Ref<Control>();
	// Acts only when the focus changes, so the player can scroll away from a control that keeps
	// it.
	if (std::exchange(m_revealedFocus, focus) == focus) return;
	if (focus && focus->object()->isUnder(*m_list.front())) reveal(focus->object());
}

void TouchScroll::place() {
	const auto move = [](const Ref<Object>& thing, float x) { thing->setPosition({x, thing->position().y, 0}); };
	for (const Ref<Object>& room : m_list) move(room, m_position);
	for (const Ref<Object>& layer : m_parallaxRects) move(layer, m_position * speedOf(*layer));
}

float TouchScroll::reach() const { return std::max(0.0f, mapWidth / 2 - horizontalExtent()); }

// A layer's edge comes into sight together with the hall's.
float TouchScroll::speedOf(const Object& layer) const {
	// With a sight 20 wide, a hall of 60 can move 20 either way and a layer of 40 only 10, so that
	// layer goes at half speed.
	const float ownReach = layer.size().x * layer.scale().x / 2 - horizontalExtent();
	return reach() > 0 ? std::max(0.0f, ownReach) / reach() : 0;
}

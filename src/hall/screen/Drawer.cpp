/*
 * Keeps two states: whether the drawer is open, which changes at once, and how far it is unfolded,
 * which follows over the next frames. Switch, Unfold and Fold set the first, together with the
 * handle's marks and the Escape key; update moves the second towards it, and surround turns that
 * into a clip and a fade. Timer ticks and changes of the screen stack run refresh, which folds the
 * drawer under a window and renews the handle and its countdown.
 */
#include "hall/screen/Drawer.h"

#include "core/ExternalTimer.h"
#include "core/ZevrinTimeWrapper.h"
#include "engine/application/Input.h"
#include "engine/draw/Camera.h"
#include "engine/draw/DrawOrder.h"
#include "engine/interface/Interface.h"
#include "engine/interface/Raycaster.h"
#include "engine/scene/Time.h"
#include "frame/screens/KeyLocks.h"
#include "frame/screens/ScreenStack.h"
#include "frame/sound/SoundManager.h"
#include "frame/widgets/CountdownLabel.h"
#include "shop/offers/OfferButton.h"

LISTED(Drawer)

void Drawer::Switch() {
	if (!m_isOpen) return Unfold();
	// The second click of a double click would otherwise fold what the first has just unfolded.
	if (!Interface::isDoubleClick()) Fold();
}

void Drawer::Unfold() {
	m_isOpen = true;
	markHandle();
	KeyLocks::add(*this, {Key::Escape}, {this, &Drawer::close});
}

void Drawer::Fold() {
	// Callers such as refresh and disabled need not ask whether it is open: the exchange clears
	// the flag and tells its old value, so the rest runs just for a real change.
	if (!std::exchange(m_isOpen, false)) return;
	markHandle();
	KeyLocks::remove(*this);
}

void Drawer::close() {
	Fold();
	SoundManager::instance().Play(m_closeSound);
}

void Drawer::surround(Surroundings& surroundings) {
	const Rect whole = object()->rect();
	// Scaling corner and size alike shrinks the area towards the local origin: at 0.5, a corner of
	// (-100, -40) and a size of 200 by 80 become (-50, -20) and 100 by 40.
	const Vec2 corner = whole.corner() * m_unfolded, size = whole.size() * m_unfolded;
	surroundings.clipTo(object()->placement(), {corner.x, corner.y, size.x, size.y});
	surroundings.fade(m_unfolded);
}

// What lies in the drawer has begun to listen by now, so that it hears of everything first.
void Drawer::started() {
	ExternalTimer::OnTimerTick.add(this, &Drawer::refresh);
	ScreenStack::instance().OnChanged.add(this, &Drawer::refresh);
	refresh();
}

void Drawer::update() {
	constexpr float seconds = 0.12f;
	if (m_isOpen && isPressedElsewhere()) close();
	// A frame of 0.03 seconds is a step of 0.25, so four of them unfold it. A change of mind
	// midway goes on from the present value.
	const float step = static_cast<float>(Time::unscaledFrame()) / seconds;
	m_unfolded = clamp01(m_unfolded + (m_isOpen ? step : -step));
}

void Drawer::disabled() {
	Fold();
	// When it is enabled again, it starts folded instead of finishing an old movement.
	m_unfolded = 0;
}

void Drawer::refresh() {
	if (!ScreenStack::instance().isBaseOnTop()) Fold();
	m_handle->setActive(isLive() && !buttons().empty());
	markHandle();
	if (m_lastHours) countDown();
}

// An open drawer shows its own marks.
void Drawer::markHandle() {
	for (const char* kind : {"New", "Bonus"}) {
		const Ref<Object> mark = m_handle ? m_handle->find(kind) : nullptr;
		if (!mark) continue;
		mark->setActive(!m_isOpen && std::ranges::any_of(buttons(), [kind](const Ref<Object>& button) {
			const Ref<Object> own = button->find(kind);
			return own && own->active();
		}));
	}
}

std::vector<Ref<Object>> Drawer::buttons() const {
	std::vector<Ref<Object>> buttons = object()->children();
	// This filters a copy; the object's own children stay as they are.
	std::erase_if(buttons, [](const Ref<Object>& button) { return !button->active(); });
	return buttons;
}

std::vector<Ref<OfferButton>> Drawer::offers() const {
	std::vector<Ref<OfferButton>> offers = object()->findAllBelow<OfferButton>();
	std::erase_if(offers, [](const Ref<OfferButton>& offer) { return !offer->isLive(); });
	return offers;
}

void Drawer::countDown() {
	// Without live offers the end stays at the maximum, so the name is shown and not the
	// countdown.
	DateTime end = DateTime::max();
	for (const Ref<OfferButton>& offer : offers()) end = std::min(end, offer->offeredUntil());
	const bool endsSoon = end < ZevrinTimeWrapper::Now().addDays(1);
	if (endsSoon) m_lastHours->countTo(end);
	m_lastHours->object()->setActive(endsSoon);
	m_name->setActive(!endsSoon);
}

bool Drawer::isPressedElsewhere() const {
	if (!Input::pressed()) return false;
	const Vec2 point = Camera::main()->screenToWorld(Input::pointer());
	if (object()->rect().contains(object()->placement().inverse().apply(point))) return false;
	return std::ranges::none_of(Raycaster::hits(Input::pointer()), [this](const Ref<RectGraphic>& hit) {
		// A press on the handle is left to Switch. If it closed the drawer here, the click would
		// find it folded and unfold it again.
		return hit->object()->isUnder(*m_handle); // as its words are
	});
}

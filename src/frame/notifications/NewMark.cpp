#include "frame/notifications/NewMark.h"

#include "engine/draw/DrawOrder.h"
#include "frame/menus/MenuTab.h"
#include "frame/screens/Window.h"

#include <algorithm>

LISTED(NewMark)

namespace {
std::vector<Ref<NewMark>> s_lit; // new things, then the ways in the order of their turns
} // namespace

bool NewMark::isSeen(const Object& mark) {
	const Ref<NewMark> news = mark.find<NewMark>();
	return !news || news->isSeen();
}

bool NewMark::isSeen() const {
	if (isOnOpenTab()) return false;
	if (m_kind != Kind::Way) return true;
	const auto first = std::ranges::find_if(
	    s_lit, [this](const Ref<NewMark>& mark) { return mark->screen() == screen() && !mark->isOnOpenTab(); });
	return first != s_lit.end() && first->get() == this;
}

// What it leads to is in view already.
bool NewMark::isOnOpenTab() const {
	const Ref<MenuTab> tab = object()->findAbove<MenuTab>();
	return tab && tab->isOpen();
}

// Who lights a mark must find it as they left it, so the others only fade.
void NewMark::surround(Surroundings& surroundings) {
	if (!isSeen()) surroundings.fade(0);
}

void NewMark::created() {
	static int s_count = 0;
	m_number = ++s_count;
}

void NewMark::enabled() {
	if (m_kind == Kind::Gain) return;
	const auto turn = [](const Ref<NewMark>& mark) { return std::tuple(mark->m_kind, mark->m_turn, mark->m_number); };
	s_lit.insert(std::ranges::upper_bound(s_lit, turn(this), {}, turn), this);
}

void NewMark::disabled() { std::erase(s_lit, Ref<NewMark>(this)); }

// Empty for the scene itself and what always lies over it.
Ref<Window> NewMark::screen() const {
	const Ref<Window> window = object()->findAbove<Window>();
	return window && window->isBase() ? Ref<Window>() : window;
}

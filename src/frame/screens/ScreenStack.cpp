/*
 * Keeps the open windows in m_windows from back to front, so that the last one is on top. Each
 * opening or closing changes the list and then calls apply, which derives everything else from it:
 * drawing order, camera layers, focus, keys and the game's state. Questions about the whole stack
 * go through foremost, where the window nearest the front that has an opinion decides.
 */
#include "frame/screens/ScreenStack.h"

#include "engine/draw/Camera.h"
#include "engine/interface/Focus.h"
#include "engine/interface/Interface.h"
#include "frame/display/CameraCullingManager.h"

#include <algorithm>

namespace {
constexpr int baseOrder = 10, firstWindowOrder = 100, orderStep = 10;

template<class Test> Ref<Window> foremost(const std::vector<Ref<Window>>& windows, Test test) {
	// Searches from the back of the list, which is the front of the screen.
	const auto found =
	    std::find_if(windows.rbegin(), windows.rend(), [&](Ref<Window> window) { return test(*window); });
	return found == windows.rend() ? Ref<Window>() : *found;
}
} // namespace

ScreenStack& ScreenStack::instance() {
	static ScreenStack stack;
	return stack;
}

Ref<Window> ScreenStack::top() const { return m_windows.empty() ? Ref<Window>() : m_windows.back(); }

// No window at all counts as the base too.
bool ScreenStack::isBaseOnTop() const { return m_windows.empty() || top()->m_isBase; }

bool ScreenStack::hidesMainScreen() const {
	return bool(foremost(m_windows, [](const Window& window) { return window.m_hidesMainScreen; }));
}

// The bar goes with the main screen, unless the window that hides the main screen asks for it.
Ref<Window> ScreenStack::currencyBarHost() const {
	const Ref<Window> decider = foremost(m_windows, [](const Window& window) {
		// A window that hides the main screen decides even with AsBehind, and the bar is then
		// gone. One that doesn't hide it leaves the decision to those behind.
		return window.m_currencyBar != CurrencyBar::AsBehind || window.m_hidesMainScreen;
	});
	return decider && decider->m_currencyBar == CurrencyBar::Shown ? decider : Ref<Window>();
}

void ScreenStack::closeAll() {
	// A copy, because closing a window may change m_windows during the loop.
	const std::vector<Ref<Window>> frontToBack(m_windows.rbegin(), m_windows.rend());
	for (const Ref<Window>& window : frontToBack) {
		// Closing one window may have closed or removed another that is still in the copy.
		if (window && window->isOpen() && !window->m_isBase) window->Hide();
	}
}

// A window on a higher sorting layer, such as a story's dialog, stays in front of those that open after it.
void ScreenStack::bringToFront(Window& window) {
	// Asked before the list changes, since afterwards it would no longer tell whether the window
	// has just come to the top.
	const bool wasOnTop = window.isOnTop();
	std::erase(m_windows, Ref<Window>(window));
	m_windows.emplace_back(window);
	// Base windows sort first, as false comes before true, and then lower layers. Being stable,
	// the sort keeps the order of opening within a layer: a new window on layer 0 goes over the
	// others there, but under a dialog on layer 1.
	std::ranges::stable_sort(m_windows, {},
	                         [](Ref<Window> open) { return std::pair(!open->m_isBase, open->sortingLayer()); });
	apply();
	if (!window.m_isBase && !wasOnTop && window.isOnTop()) Interface::interrupt();
}

void ScreenStack::remove(Window& window) {
	std::erase(m_windows, Ref<Window>(window));
	apply();
	// Must follow apply, which stores the focus in this very window if it still held it while
	// closing.
	window.m_leftFocus = {}; // opened again, it is as new
}

void ScreenStack::apply() {
	int order = firstWindowOrder;
	for (const Ref<Window>& window : m_windows) {
		// The step is added before use: over a base at 10, the first two windows get 110 and 120.
		window->place(window->m_isBase ? baseOrder : order += orderStep, window == top());
	}
	chooseLayers();
	// Comes before the new start is set, so that the focus left behind is kept with its own
	// window.
	takeFocusFromCovered();
	std::vector<Key> ownKeys;
	if (top()) std::ranges::transform(top()->m_keys, std::back_inserter(ownKeys), &Shortcut::key);
	if (isBaseOnTop()) ownKeys.push_back(Key::Escape); // no other key leaves a scene unasked
	Focus::setStart(top() ? top()->object() : nullptr, ownKeys);
	StateManager::instance().setState(top() ? top()->m_state : StateEnum::Mainhall);
	OnChanged();
	// Last, so that a focus set by a listener of OnChanged stays, because returnFocus only acts
	// when there is none.
	returnFocus();
}

// What lies in no window belongs to the base screen.
void ScreenStack::takeFocusFromCovered() const {
	const Ref<Control> focus = Focus::control();
	if (!focus || !top()) return;
	// The front of the list is the base screen, if there is one, since the sort puts it there.
	const Ref<Window> window = focus->object()->findAbove<Window>(), holder = window ? window : m_windows.front();
	if (holder == top()) return;
	// A focus that isn't shown is dropped without being remembered.
	if (Focus::isShown()) holder->m_leftFocus = focus;
	Focus::set({});
}

void ScreenStack::returnFocus() const {
	// The exchange empties m_leftFocus, so that a remembered control is returned to only once.
	if (top() && !Focus::control()) Focus::returnTo(std::exchange(top()->m_leftFocus, {}));
}

void ScreenStack::chooseLayers() {
	const Ref<Window> chooser = foremost(m_windows, [](const Window& window) { return !window.m_layers.empty(); });
	const std::vector<RenderLayer> layers = chooser ? chooser->m_layers : std::vector<RenderLayer>();
	// While the choice stays the same, the camera is left alone, however often the stack changes.
	if (std::exchange(m_layers, layers) == layers) return;
	const Ref<Camera> camera = Camera::main();
	const auto culling = camera ? camera->find<CameraCullingManager>() : nullptr;
	if (!culling) return;
	// No window has chosen layers, so the camera shows them all again.
	if (layers.empty()) return culling->TurnAllLayersON();
	std::vector<std::string> names;
	for (const RenderLayer layer : layers) names.emplace_back(enumText(layer));
	culling->TurnONListOFFEverythingElse(names);
}

#pragma once

#include "frame/screens/Window.h"

// The open windows, from back to front. The UI state, the input, the keyboard's focus, the drawing order and the
// camera's layers are worked out from them anew after every change, so windows may close in any order.
class ScreenStack {
public:
	static ScreenStack& instance();

	// The window that has the input, or none.
	Ref<Window> top() const;
	// Whether the player looks at the scene itself, with no window in front of it.
	bool isBaseOnTop() const;
	bool hidesMainScreen() const;
	// The window that the currency bar lies directly in front of, or none while the bar is hidden.
	Ref<Window> currencyBarHost() const;
	// A window opened, closed or changed its state. The main screen and the currency bar follow by this.
	Event<> OnChanged;

	// Closes all but the base screen, from front to back.
	void closeAll();

private:
	friend class Window;
	void bringToFront(Window& window);
	void remove(Window& window);
	void apply();
	void takeFocusFromCovered() const;
	void returnFocus() const;
	void chooseLayers();

	std::vector<Ref<Window>> m_windows;
	std::vector<RenderLayer> m_layers; // as the camera was last told
};

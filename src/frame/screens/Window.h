#pragma once

#include "engine/assets/Lazy.h"
#include "engine/draw/Layers.h"
#include "frame/StateManager.h"
#include "frame/screens/Shortcut.h"
#include "frame/sound/Sound.h"

class Control;

// What a window does to the bar with gold and gems.
ENUM(CurrencyBar, AsBehind, Shown, Hidden)

// A screen of the game: a popup, a full screen, or the base screen of a scene. It is open while its object is shown,
// and stands on the ScreenStack for as long. Its template says what it is; who has the input, the UI state and the back
// key follows from the stack, so a derived class holds only its own rule.
class Window : public Component {
public:
	// Opens it in front of the others, or brings it there. A derived class calls this before it fills the window: what
	// lies in it is created when it is first shown.
	virtual void Show();
	virtual void Hide();
	// What Escape, the close button and a tap beside the window do. That is nothing where the template says `close:
	// []`.
	void Back() { m_back(); }

	bool isOpen() const { return isLive(); }
	// Whether it has the input.
	bool isOnTop() const;
	// It was closed by Hide, and has left the stack. Not told of a window that ends with its scene.
	Event<> OnClosed;

	// The UI state while it is on top. For a window with steps or pages that have states of their own.
	void setState(StateEnum state);
	// Its place in the drawing order; the next few are free for what belongs in front of it.
	SortingLayer sortingLayer() const;
	int order() const;
	bool isBase() const { return m_isBase; }
	bool hasBack() const { return !m_back.empty(); }
	const Shortcuts& keys() const { return m_keys; }
	bool allowsGlobalKeys() const { return m_allowsGlobalKeys; }

protected:
	// It has joined the stack, or left it, in whatever way.
	virtual void opened() {}
	virtual void closed() {}

private:
	friend class ScreenStack;
	void enabled() final;
	void disabled() final;
	void place(int order, bool takesInput);

	StateEnum m_state = StateEnum::Popup;
	bool m_isBase = false;          // lies behind all others, whenever it is shown
	bool m_hidesMainScreen = false; // the hall's own buttons slide away
	CurrencyBar m_currencyBar = CurrencyBar::AsBehind;
	std::vector<RenderLayer> m_layers; // all that the camera shows while it is open; none leaves the camera as it is
	Calls m_back;
	Shortcuts m_keys; // while it is on top
	bool m_allowsGlobalKeys = false;
	bool m_isForOneLook = false; // Hide destroys it
	Ref<Sound> m_openSound, m_closeSound;

	Ref<Control> m_leftFocus; // where the keys were when another window came to the front

	FIELDS(Window, m_state, m_isBase, m_hidesMainScreen, m_currencyBar, m_layers, m_back, m_keys, m_allowsGlobalKeys,
	       m_isForOneLook, m_openSound, m_closeSound)
	OPERATIONS(Window, Show, Hide, Back, setState)
};

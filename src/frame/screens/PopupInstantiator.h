#pragma once

#include "engine/scene/Component.h"

#include <string>

// Shows one of several screens that take each other's place, as the shops do. A derived class keeps its screen in a
// Lazy field, and ends its Show and its Hide with those of this class.
class PopupInstantiator : public Component {
public:
	// At the tab of that name, or at the first one when the name is empty. False, with nothing changed, when the screen
	// can't be shown now.
	virtual bool Show(const std::string& tab);
	virtual void Hide(bool showingOther);
	// Whether the way to this screen carries a mark.
	virtual bool ShowNotification() { return false; }
	bool isShowing() const { return m_isShowing; }

private:
	bool m_isShowing = false;

	FIELDS(PopupInstantiator)
};

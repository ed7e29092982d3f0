#pragma once

#include "engine/interface/Control.h"

class ShowroomManager;

// The stage under the keys. Enter takes up the selected thing, or else the foremost, and after that the next one behind
// it. The arrow keys move it meanwhile, until Escape lets it go.
class ShowroomKeyController : public Control {
public:
	bool takesPresses() const override { return false; } // the pointer has a way of its own
	bool takesFocus() const override;
	void submit() override;
	bool take(const Input::Stroke& stroke) override;
	void focusLost() override { m_isHolding = false; }

private:
	Ref<ShowroomManager> m_showroomManager;

	bool m_isHolding = false;

	FIELDS(ShowroomKeyController, m_showroomManager)
};

#pragma once

#include "engine/base/DateTime.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "frame/screens/Window.h"

class CountdownLabel;
class Formula;

// Offers to finish a craft at once, for gems. The price falls with the wait, and the window closes when that is over.
class InstantCrafting : public Window {
public:
	using Window::Show;
	// `speedUpAction` follows the payment. `hideAction` clears the way to the shop for a player with too few gems.
	void Show(const Formula& formula, DateTime finishTime, Action<> hideAction, Action<> speedUpAction);
	void useInstantCrafting();

private:
	void showPrice();

	Ref<Image> m_image;
	Ref<Label> m_gemAmount;
	Ref<CountdownLabel> m_timeleft;

	DateTime m_finishTime;
	int m_currentGemAmount = 0;
	Action<> m_hideAction, m_speedUpAction;

	FIELDS(InstantCrafting, m_image, m_gemAmount, m_timeleft)
	OPERATIONS(InstantCrafting, useInstantCrafting)
};

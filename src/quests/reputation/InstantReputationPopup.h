#pragma once

#include "core/garrison/Guild.h"
#include "engine/interface/Label.h"
#include "frame/screens/Window.h"

class CountdownLabel;

// Offers to finish a guild's chest at once, for gems. It closes by itself when the wait ends meanwhile.
class InstantReputationPopup : public Window {
public:
	using Window::Show;
	// The callback follows when the chest is ready, whether paid for or not.
	void Show(Guild guild, Action<> whenReady);
	void useInstantReputationReward();

private:
	void showPrice();
	void finish();

	std::vector<Ref<Object>> m_boxes; // in the order of Guild
	Ref<Label> m_priceText;
	Ref<CountdownLabel> m_timeText;

	Action<> m_whenReady;

	FIELDS(InstantReputationPopup, m_boxes, m_priceText, m_timeText)
	OPERATIONS(InstantReputationPopup, useInstantReputationReward)
};

#pragma once

#include "engine/interface/Button.h"
#include "engine/interface/Image.h"
#include "frame/screens/Window.h"
#include "shop/ads/buttons/AdsButton.h"

class CountdownLabel;
class RowList;

// While an event is live, an ad makes quests bring more of its materials for a time. It closes with the event.
class BoostPopup : public Window {
public:
	static constexpr const char* buffName = "EventBoost";
	// Of the boost that runs; nothing without one.
	static TimeSpan timeLeft();

	void Show() override;

private:
	void checkEvent();

	Ref<RowList> m_materialImages;

	FIELDS(BoostPopup, m_materialImages)
};

// The button in that window. It counts down while the boost runs.
class AdsButton_Boost : public AdsButton {
	std::string adId() const override { return BoostPopup::buffName; }
	bool isDue() const override { return BoostPopup::timeLeft() <= TimeSpan(); }
	bool isOffered() const override;
	void showOffer() override;
	void give() override;

	Ref<BoostPopup> m_boostPopup;
	Ref<Button> m_button;
	Ref<CountdownLabel> m_bText;

	FIELDS(AdsButton_Boost, m_boostPopup, m_button, m_bText)
};

// Leads to that window from the main screen and the quest board, and shines while the boost runs.
class BoostButton : public OfferButton {
	bool isOffered() const override;
	void showOffer() override;

	Ref<Image> m_image; // the event's first material
	Ref<CountdownLabel> m_text;
	Ref<Object> m_activated;
	bool m_inQuestboard = false;

	FIELDS(BoostButton, m_image, m_text, m_activated, m_inQuestboard)
};

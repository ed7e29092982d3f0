#pragma once

#include "frame/screens/Window.h"

class RowList;

// A few heroes at their highest rank, of whom the player may have one for watching an ad, once.
class AdCatBoxPopup : public Window {
public:
	void Show() override;

private:
	void CheckAdButton();
	void ShowAd(std::string baseType);
	void GiveBox(const std::string& baseType);

	std::vector<std::string> m_catTypes; // base types
	Ref<RowList> m_slots;
	Ref<Object> m_offerText, m_noAdText;

	FIELDS(AdCatBoxPopup, m_catTypes, m_slots, m_offerText, m_noAdText)
};

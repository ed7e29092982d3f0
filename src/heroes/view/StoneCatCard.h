#pragma once

#include "heroes/view/CatCard.h"

// A card that also shows how far the hero is on its way to the next level, and why it can't be chosen.
class StoneCatCard : public CatCard {
public:
	using CatCard::setCat;
	void setCat(int id) override;
	void setCatByType(Ref<CatType> type) { setCat(type); }

	// Shows another level than the hero has, and a share of the way to the next one.
	void showLevel(int level, float progress);
	void showProgress(float progress);
	void LevelTooLow(bool tooLow);
	void SetUnavaliable(bool unavailable, const std::string& reason);

private:
	Ref<Object> m_fadeObject;
	Ref<Object> expBar, expBarBackground;
	Ref<Label> m_busyBannerText;

	FIELDS(StoneCatCard, m_fadeObject, expBar, expBarBackground, m_busyBannerText)
};

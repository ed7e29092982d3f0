#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "shop/offers/SmartFlowReward.h"

class CatBoxCatGenerator;
class CountdownLabel;
class RowList;

// The tile of one thing in a special offer.
class SpecialOfferDisplay : public Component {
public:
	void Init(const SmartFlowReward& reward);

private:
	void initCatReward(const SmartFlowReward& reward);

	Ref<Image> m_image;
	Ref<Label> m_text;
	Ref<Object> m_specialRay; // behind a hero
	Ref<CatBoxCatGenerator> m_catGenerator;

	FIELDS(SpecialOfferDisplay, m_image, m_text, m_specialRay, m_catGenerator)
};

// Lays out the goods of the special offer, which begins with that, or those of the retention reward.
class SpecialOfferDisplayCase : public Component {
	void created() override;

	bool m_showsRetentionReward = false;
	Ref<RowList> m_displays;
	Ref<CountdownLabel> m_timerText; // of the special offer only

	FIELDS(SpecialOfferDisplayCase, m_showsRetentionReward, m_displays, m_timerText)
};

#pragma once

#include "core/rewards/Reward.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"

// One day of a monthly card. Only what can be collected now is in full colour.
class MonthlyCardDay : public Component {
public:
	enum class State { Claimed, Open, Closed };

	void Show(State state, const Reward& reward, int day, bool isNext);

private:
	Ref<Image> m_image;
	Ref<Label> m_amountText, m_dayText;
	Ref<Object> m_checkMark, currentIndicatorImage;

	FIELDS(MonthlyCardDay, m_image, m_amountText, m_dayText, m_checkMark, currentIndicatorImage)
};

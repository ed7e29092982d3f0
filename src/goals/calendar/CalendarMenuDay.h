#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"

class CalendarDayResource;
class CatPortraitGenerator;
class FlyingReward;

// The leaf of one day: what it brings, and whether it is collected, due or still to come.
class CalendarMenuDay : public Component {
public:
	void Setup(int dayNr);
	void UpdateHiglight();
	// Lets its reward fly up, if it is the day that was collected last and brings no box of its own.
	void showRewardAnim();

protected:
	virtual std::string dayText() const;

	int m_dayNr = 0;
	Ref<Label> m_dayText, m_rewardText;

private:
	Ref<Image> m_rewardImage;
	Ref<CatPortraitGenerator> m_portrait; // in its place on a hero's day; a tap shows the hero
	Ref<Object> m_checkMark, m_currentDayHighlights;
	Ref<FlyingReward> m_flyingReward;

	FIELDS(CalendarMenuDay, m_rewardImage, m_portrait, m_dayText, m_rewardText, m_checkMark, m_currentDayHighlights,
	       m_flyingReward)
};

// The same in the popup, where the next two days are also named today and tomorrow, and great days glow.
class CalendarDayte : public CalendarMenuDay {
public:
	void Setup(int dayNr);

private:
	std::string dayText() const override;
	void Glow(const CalendarDayResource& day);

	Ref<Object> m_glowMedium;
	Ref<Image> m_glowLarge; // in the shape of the reward

	FIELDS(CalendarDayte, m_glowMedium, m_glowLarge)
};

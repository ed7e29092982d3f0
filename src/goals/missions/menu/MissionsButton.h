#pragma once

#include "frame/tweens/UIScaleTween.h"

// The hall's way to the missions, with a mark while one of them waits to be claimed. It pulses when one is.
class MissionsButton : public Component {
	void created() override;
	void update() override;
	void pulse() { m_buttonScaleTween->Play(); }

	Ref<Object> m_MissionNotif;
	Ref<UIScaleTween> m_buttonScaleTween;

	FIELDS(MissionsButton, m_MissionNotif, m_buttonScaleTween)
};

#pragma once

#include "avatar/showroom/controls/ShowroomControl.h"

// The controls of heroes and the avatar.

// Chooses a pose, and lets it play or holds it at one moment.
class ShowroomPlaybackControl : public ShowroomControl {
public:
	void togglePauseAnimation();
	// From 0 to 1. Holds the pose there.
	void animationControlScrollBar(float moment);

private:
	bool fits(Ref<ShowroomObject> target) const override { return bool(target.as<ShowroomFigure>()); }
	void show() override;
	void showPlayback();
	void changePose(int index);
	ShowroomFigure& figure() const { return *m_target.as<ShowroomFigure>(); }

	Ref<IndexButton> m_poseButton;
	Ref<Label> m_poseName;
	Ref<Slider> m_slider;
	Ref<Image> m_pauseButtonImg;
	Ref<Sprite> m_pauseSprite, m_playSprite;

	bool m_updateSlider = true; // false while the control moves the slider itself

	FIELDS(ShowroomPlaybackControl, m_poseButton, m_poseName, m_slider, m_pauseButtonImg, m_pauseSprite, m_playSprite)
	OPERATIONS(ShowroomPlaybackControl, togglePauseAnimation, animationControlScrollBar)
};

// Switches the shadow, and leads to a hero's other looks.
class ShowroomToggleShadowControl : public ShowroomControl {
public:
	void toggleShadow();
	void openArmory();

private:
	bool fits(Ref<ShowroomObject> target) const override { return bool(target.as<ShowroomFigure>()); }
	void show() override;
	void armoryHideCallback();
	ShowroomFigure& figure() const { return *m_target.as<ShowroomFigure>(); }

	Ref<Object> m_onMark, m_armoryButton;

	FIELDS(ShowroomToggleShadowControl, m_onMark, m_armoryButton)
	OPERATIONS(ShowroomToggleShadowControl, toggleShadow, openArmory)
};

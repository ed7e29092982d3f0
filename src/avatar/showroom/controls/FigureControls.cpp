/*
 * Connects the control panel's widgets to the selected figure: pose, playback, shadow and outfit.
 * The widgets are filled from the figure's state and keep none of their own, apart from a flag
 * that tells the code's slider changes from the player's.
 */
#include "avatar/showroom/controls/FigureControls.h"

#include "core/texts/ReadXML.h"
#include "frame/menus/IndexButton.h"
#include "heroes/armory/Armory.h"

LISTED(ShowroomPlaybackControl)
LISTED(ShowroomToggleShadowControl)

void ShowroomPlaybackControl::show() {
	const std::vector<const ShowroomPose*> poses = figure().poses();
	m_poseButton->Setup(figure().poseIndex(), static_cast<int>(poses.size()),
	                    {this, &ShowroomPlaybackControl::changePose});
	m_poseName->setText(ReadXML::getString(poses.at(figure().poseIndex())->name));
	showPlayback();

	const ShowroomCatController& driver = *figure().catController;
	// Without this, setting the slider would reach animationControlScrollBar and hold a pose that
	// should play.
	m_updateSlider = false;
	m_slider->setValue(driver.m_isPlayingAnimator() ? 0 : driver.NormalizedAnimatorTime());
	m_updateSlider = true;
}

void ShowroomPlaybackControl::showPlayback() {
	m_pauseButtonImg->setSprite(figure().catController->m_isPlayingAnimator() ? m_pauseSprite : m_playSprite);
}

void ShowroomPlaybackControl::changePose(int index) {
	figure().changePose(index);
	show();
}

void ShowroomPlaybackControl::togglePauseAnimation() {
	figure().catController->ToggleAnimatorPlayback();
	changed();
}

void ShowroomPlaybackControl::animationControlScrollBar(float moment) {
	constexpr float lastMoment = 0.99f; // at its very end a pose would give way to the next
	if (!m_updateSlider) return;
	figure().catController->SetAnimationTime(std::min(moment, lastMoment));
	// Refreshes the button only, because moving the slider has just held the pose.
	showPlayback();
}

void ShowroomToggleShadowControl::show() {
	m_onMark->setActive(figure().hasShadow());
	// Only a hero has data to dress; for the avatar it is empty.
	m_armoryButton->setActive(bool(figure().catData()));
}

void ShowroomToggleShadowControl::toggleShadow() {
	figure().setShadow(!figure().hasShadow());
	changed();
}

void ShowroomToggleShadowControl::openArmory() {
	// Added at each opening and removed on closing, so that the callback runs once per visit.
	lazy<Armory>()->OnClosed.add(this, &ShowroomToggleShadowControl::armoryHideCallback);
	lazy<Armory>()->Show(figure().catData());
}

void ShowroomToggleShadowControl::armoryHideCallback() {
	lazy<Armory>()->OnClosed.remove(this, &ShowroomToggleShadowControl::armoryHideCallback);
	figure().changeCatOutfit();
	manager().refresh();
}

#include "hall/MainUI.h"

#include "frame/StateManager.h"
#include "frame/menus/BackButton.h"

LISTED(MainUI)

void MainUI::created() {
	instance = this;
	StateManager::instance().setState(StateEnum::Mainhall); // whatever was open when the last scene was left
}

void MainUI::Show() {
	StateManager::instance().setState(StateEnum::Mainhall);
	BackButton::setMainMenuBool(true);
	for (const Ref<AnchoredMoveTween>& tween : m_moveTweens) tween->Play();
}

void MainUI::Hide() {
	BackButton::setMainMenuBool(false);
	for (const Ref<AnchoredMoveTween>& tween : m_moveTweens) tween->PlayFlipped();
}

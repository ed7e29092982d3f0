#pragma once

#include "engine/interface/Image.h"
#include "frame/screens/Window.h"

// The guilds' tent in the yard. It is grey until the garrison is known widely enough, and bears a mark while a chest is
// ready.
class InstantiatorReputationMenu : public Component {
public:
	void Show();

private:
	void started() override;
	void bindToPlayer();
	void GuildLevelUpCallback();
	void SetReputationButtonMaterial();
	void CheckNotification();

	Lazy<Window> m_repMenu;
	Ref<Image> m_reputationButtonImage;
	Ref<Object> m_namePlate, m_notification;

	bool m_isUnlocked = false;

	FIELDS(InstantiatorReputationMenu, m_repMenu, m_reputationButtonImage, m_namePlate, m_notification)
	OPERATIONS(InstantiatorReputationMenu, Show)
};

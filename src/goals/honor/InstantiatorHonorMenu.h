#pragma once

#include "engine/interface/Image.h"
#include "frame/screens/Window.h"

// The monument in the yard, which watches for the week's new honor missions. It is grey until the garrison is famous
// enough, and bears a mark until a new batch has been seen.
class InstantiatorHonorMenu : public Component {
public:
	void Show();

private:
	void started() override;
	void bindToPlayer();
	void GuildLevelUpCallback();
	void tick();
	void updateLook();

	Lazy<Window> m_prefab;
	Ref<Image> m_honorButtonImage;
	Ref<Object> m_namePlate, m_notification;

	FIELDS(InstantiatorHonorMenu, m_prefab, m_honorButtonImage, m_namePlate, m_notification)
	OPERATIONS(InstantiatorHonorMenu, Show)
};

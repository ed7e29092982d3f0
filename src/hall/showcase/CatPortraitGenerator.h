#pragma once

#include "engine/interface/Image.h"

// The portrait of a hero that the player needn't own, as offers show it.
class CatPortraitGenerator : public Component {
public:
	void AssignPortrait() { AssignPortrait(m_catID); }
	// Shows another hero, without becoming that one's.
	void AssignPortrait(const std::string& catTypeID);
	// For the portrait's button.
	void ShowCatPopup();

	std::string m_catID;

private:
	void started() override;

	Ref<Image> m_portraitImage;
	bool m_assignAtStart = true;
	Ref<RunningTask> m_loading;

	FIELDS(CatPortraitGenerator, m_catID, m_portraitImage, m_assignAtStart)
	OPERATIONS(CatPortraitGenerator, ShowCatPopup)
};

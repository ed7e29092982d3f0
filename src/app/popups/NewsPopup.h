/*
 * A window whose banner and three labels are filled anew from an event's settings each time it is
 * shown.
 */
#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "frame/screens/Window.h"

// Tells what the season brings.
class NewsPopup : public Window {
public:
	void Show() override;

private:
	Ref<Image> m_banner;
	Ref<Label> m_bannerText, m_patchNotes, m_patchVersion;

	FIELDS(NewsPopup, m_banner, m_bannerText, m_patchNotes, m_patchVersion)
};

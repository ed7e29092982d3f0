#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "frame/popups/HallPopup.h"

class PopupFlowManager;

// Tells what the season brings, once for each version of the game. It is there for one look only.
class NewsPopup : public HallPopup {
public:
	// Also outside the queue.
	void showNews();
	void hideNews();

private:
	void created() override;
	void internalStart(); // when its turn has come

	Ref<PopupFlowManager> m_popupFlowManager; // or none
	Ref<Image> m_banner;
	Ref<Label> m_bannerText, m_patchNotes, m_patchVersion;

	FIELDS(NewsPopup, m_popupFlowManager, m_banner, m_bannerText, m_patchNotes, m_patchVersion)
	OPERATIONS(NewsPopup, showNews, hideNews)
};

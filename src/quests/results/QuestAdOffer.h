#pragma once

#include "frame/screens/Window.h"

// A window that offers something for watching an ad. It stays open when the ad fails or is left early.
class QuestAdOffer : public Window {
public:
	void watchAd();

protected:
	void offer(Action<> reward);

private:
	std::string m_adId; // by which the diary of events knows it
	Action<> m_reward;

	FIELDS(QuestAdOffer, m_adId)
	OPERATIONS(QuestAdOffer, watchAd)
};

#pragma once

#include "events/pass/SpecialMissionManager.h"

// What the player has done in one year's season, kept while another one runs.
struct SeasonRecord {
	// As the SpecialMissionManager has it for the season that runs.
	struct Pass {
		std::map<int, int> m_missions; // of the present step: the amounts, by id
		int m_currentMaxIndex = 0;
		std::vector<RestCurrency> m_collectedCurrencyRest;
		int m_claimedPremiumIndex = 0;
		std::vector<UnclaimedPremiumReward> m_unclaimedPremiumReward;

		bool hasBegun() const { return m_currentMaxIndex > 0 || !m_missions.empty(); }

		void mend() { Mend::counts(m_missions, m_currentMaxIndex, m_claimedPremiumIndex); }

		FIELDS(Pass, m_missions, m_currentMaxIndex, m_collectedCurrencyRest, m_claimedPremiumIndex,
		       m_unclaimedPremiumReward)
	};

	Pass m_pass;
	int m_currentEventStoryIndex = 0;
	int snowmanProgress = 0;
	DateTime eventShopClosedTime;
	bool m_isPaidOut = false; // the season is over, and nothing is left to claim

	void mend() { Mend::counts(m_currentEventStoryIndex, snowmanProgress); }

	FIELDS(SeasonRecord, m_pass, m_currentEventStoryIndex, snowmanProgress, eventShopClosedTime, m_isPaidOut)
};

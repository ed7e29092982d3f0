#pragma once

#include "engine/base/Curve.h"
#include "frame/screens/Window.h"
#include "minigames/MinigamePayout.h"
#include "minigames/MinigameStock.h"
#include "rewards/RewardHolder.h"

// The end of a minigame: how well it went, and what it has paid.
class MinigameResultPopup : public Window {
public:
	// Something that the game has measured, such as "Time: {0}s" and 41.
	struct Result {
		std::string text;
		int value = 0;
		int tier = 0; // which shield it has earned
		bool isBest = false;
	};

	void Tell(const MinigamePayout& payout, const std::vector<Result>& results);

private:
	struct ResultView {
		Ref<Image> shield;
		Ref<Label> text;
		Ref<Object> best;

		FIELDS(ResultView, shield, text, best)
	};

	void showResult(const ResultView& view, const Result& result);
	Task CountUp(Ref<Label> label, Result result);

	std::vector<ResultView> m_results;
	std::vector<Ref<Sprite>> m_tierSprites;
	Curve m_changeSpeed;
	Ref<RewardHolder> m_prizes;
	Ref<MinigameStock> m_stock;

	FIELDS(MinigameResultPopup, m_results, m_tierSprites, m_changeSpeed, m_prizes, m_stock)
};

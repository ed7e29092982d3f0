#pragma once

#include "core/rewards/RewardEnum.h"
#include "engine/animate/Animator.h"
#include "frame/widgets/RowList.h"

// A shelf with what the player has in store. It slides in for a while when one of these amounts changes, open at that
// amount's page, and a tap turns it to the next page. While the keys' focus is on it, it stays.
class ResourceDisplay : public Component {
public:
	void showNext() { changeShow((m_currentIndex + 1) % m_pageCount); }

private:
	void started() override;
	void bindToPlayer();
	void followSeason();
	void showMaterials() { changeShow(0); }
	void showSouls() { changeShow(1); }
	void showEvent();
	void changeShow(int index);
	Task ShowPage();
	void update() override;
	bool isReachedByKeys() const;

	Ref<Animator> m_animator;
	Ref<Object> m_content;     // its pages, one below the other
	Ref<RowList> m_eventItems; // on the last page, which is only there in a season

	int m_pageCount = 0, m_currentIndex = 0;
	std::vector<RewardEnum> m_eventKinds;
	Ref<RunningTask> m_showing;

	FIELDS(ResourceDisplay, m_animator, m_content, m_eventItems)
	OPERATIONS(ResourceDisplay, showNext)
};

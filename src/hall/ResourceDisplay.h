#pragma once

#include "engine/scene/Object.h"
#include "frame/widgets/RowList.h"
#include "rewards/ResourceInventoryItem.h"

// A shelf with what the player has in store. It turns from one page to the next.
class ResourceDisplay : public Component {
public:
	void showNext() { changeShow((m_currentIndex + 1) % m_pageCount); }
	void changeShow(int index);

private:
	void created() override;
	Task MoveToPage();

	Ref<Object> m_content;     // its pages, one below the other
	Ref<RowList> m_eventItems; // on the last page, which is only there in a season

	int m_pageCount = 0, m_currentIndex = 0;
	Ref<RunningTask> m_moving;

	FIELDS(ResourceDisplay, m_content, m_eventItems)
	OPERATIONS(ResourceDisplay, showNext, changeShow)
};

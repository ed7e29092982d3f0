#pragma once

#include "core/garrison/Guild.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "frame/widgets/RowList.h"

// The rewards that one level of a guild adds to its chests. The row is pale and locked until that level is reached.
class ReputationRewardHolder : public Component {
public:
	void Setup(int level, Guild guild);

private:
	Ref<Label> m_levelText;
	Ref<Image> m_frame;
	Ref<Object> m_lock;
	Ref<RowList> m_children;

	FIELDS(ReputationRewardHolder, m_levelText, m_frame, m_lock, m_children)
};

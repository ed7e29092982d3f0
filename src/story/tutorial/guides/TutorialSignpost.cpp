/*
 * Keeps a list of the signposts enabled during the tutorial, in order of appearance, and finds in
 * it the one to point at: enabled fills it, inReach reads it.
 */
#include "story/tutorial/guides/TutorialSignpost.h"

#include "engine/interface/Button.h"
#include "story/tutorial/TutorialMissionManagerIngame.h"
#include "story/tutorial/guides/TutorialMissionGuide.h"

LISTED(TutorialSignpost)

namespace {
std::vector<Ref<TutorialSignpost>> s_signposts;
} // namespace

void TutorialSignpost::enabled() {
	if (!TutorialMissionManagerIngame::tutorialInstance()) return;
	// Its own old entry goes too, so that enabling it again moves it to the end, where inReach
	// prefers it.
	std::erase_if(s_signposts, [this](const auto& signpost) { return !signpost || signpost.get() == this; });
	s_signposts.push_back(this);
}

// Of several, the one that appeared last.
Ref<TutorialSignpost> TutorialSignpost::inReach(Kind kind) {
	Ref<TutorialSignpost> found;
	for (const auto& signpost : s_signposts) {
		if (!signpost || signpost->m_kind != kind || !isBeforeThePlayer(*signpost->object())) continue;
		const Ref<Button> button = signpost->object()->findAbove<Button>();
		if (!button || button->isInteractable()) found = signpost;
	}
	return found;
}

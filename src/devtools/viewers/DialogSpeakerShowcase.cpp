/*
 * Collects all speaker assets at the start, then shows the one at m_index with its place in the
 * list.
 */
#include "devtools/viewers/DialogSpeakerShowcase.h"

#include "engine/assets/Assets.h"
#include "story/dialog/DialogSpeaker.h"
#include "story/dialog/SpeakerPortrait.h"

LISTED(DialogSpeakerShowcase)

void DialogSpeakerShowcase::started() {
	dialogSpeakers = Assets::all<DialogSpeaker>();
	if (!dialogSpeakers.empty()) setSpeaker();
}

void DialogSpeakerShowcase::changeSpeaker(bool up) {
	if (dialogSpeakers.empty()) return;
	// The index is unsigned, so going down adds the size minus one: of five, 0 becomes 4.
	m_index = (m_index + (up ? 1 : dialogSpeakers.size() - 1)) % dialogSpeakers.size();
	setSpeaker();
}

void DialogSpeakerShowcase::setSpeaker() {
	const Ref<DialogSpeaker> speaker = dialogSpeakers[m_index];
	const auto& heads = speaker->headExpressions;
	// A speaker without heads is asked for Neutral.
	m_portrait->show(speaker, heads.empty() ? CutsceneLine::SpeakerExpression::Neutral : heads.front().expression);
	m_name->setText(joined(m_index + 1, "/", dialogSpeakers.size(), " ", speaker->name()));
}

#pragma once

#include "engine/interface/Label.h"

class DialogSpeaker;
class SpeakerPortrait;

// Pages through all who speak in dialogs, each with its first head.
class DialogSpeakerShowcase : public Component {
public:
	// Round and round.
	void changeSpeaker(bool up);

private:
	void started() override;
	void setSpeaker();

	Ref<SpeakerPortrait> m_portrait;
	Ref<Label> m_name;

	std::vector<Ref<DialogSpeaker>> dialogSpeakers;
	std::size_t m_index = 0;

	FIELDS(DialogSpeakerShowcase, m_portrait, m_name)
	OPERATIONS(DialogSpeakerShowcase, changeSpeaker)
};

#pragma once

#include "engine/interface/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "story/replay/EventQuestGroup.h"

// A card of the story book: the cover of a shelf or of a story, or one chapter.
class DialogReplayCard : public Component {
public:
	void showGroup(const EventGroup& group);
	void showStory(const EventQuestGroup& story);
	// Without a chapter it is the locked place of one.
	void showChapter(Ref<StoryChapter> chapter, const EventGroup& group);
	void setLocked(bool isLocked);

private:
	void showPicture(Ref<Template> picture);

	Ref<Button> m_button;
	Ref<Image> m_backgroundImage;
	Ref<Object> m_lockImage, m_pictureHolder; // a chapter has no picture
	Ref<Label> m_questText, m_questNr;        // and a cover no number

	Ref<Template> m_shownPicture;
	Ref<Object> m_storyBook;

	FIELDS(DialogReplayCard, m_button, m_backgroundImage, m_lockImage, m_pictureHolder, m_questText, m_questNr)
};

/*
 * Dresses one card as the cover of a group, the cover of a story or a single chapter. Both covers
 * go through showPicture and leave the card unlocked, while showChapter locks it when it gets no
 * chapter. setLocked stands apart so that an owner can lock a cover afterwards, as
 * ReplayBundlePurchaser does with a story that isn't owned.
 */
#include "story/replay/DialogReplayCard.h"

#include "core/texts/ReadXML.h"

LISTED(DialogReplayCard)

void DialogReplayCard::showGroup(const EventGroup& group) {
	m_backgroundImage->setColor(group.m_eventColor);
	m_questText->setText(ReadXML::getString(group.m_displayName));
	showPicture(group.m_displayImage);
	setLocked(false);
}

void DialogReplayCard::showStory(const EventQuestGroup& story) {
	m_backgroundImage->setColor(story.m_group->m_eventColor);
	m_questText->setText(joined(ReadXML::getString(story.m_displayName), "\n<size=38>",
	                            ReadXML::getString(story.m_displayYear), "</size>"));
	showPicture(story.m_displayImage);
	setLocked(false);
}

// A chapter whose orderId is 1 shows 0 in the main story and 1 in any other.
void DialogReplayCard::showChapter(Ref<StoryChapter> chapter, const EventGroup& group) {
	m_backgroundImage->setColor(chapter ? group.m_eventColor : group.m_inactiveColor);
	m_questText->setText(chapter ? chapter->title() : "");
	// The main story counts from 0.
	m_questNr->setText(chapter ? joined(chapter->orderId - (group.isMainStory() ? 1 : 0)) : "");
	setLocked(!chapter);
}

void DialogReplayCard::setLocked(bool isLocked) {
	m_lockImage->setActive(isLocked);
	m_button->setInteractable(!isLocked);
}

void DialogReplayCard::showPicture(Ref<Template> picture) {
	// The exchange stores the new template and hands back the former one, so a card asked for the
	// same picture again keeps the copy it has.
	if (std::exchange(m_shownPicture, picture) == picture) return;
	if (m_storyBook) ::destroyNow(m_storyBook);
	m_storyBook = copy(picture->object(), m_pictureHolder);
}

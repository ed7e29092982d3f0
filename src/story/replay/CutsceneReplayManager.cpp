/*
 * Runs the story book as a small state machine: menuState names the level on show, and the page
 * and exit buttons act according to it. Choosing a shelf sets the current group and its stories,
 * the carousel index picks one of them, and opening it fills the chapter cards. A chosen chapter
 * goes to the playlist together with the whole list of playable ones.
 */
#include "story/replay/CutsceneReplayManager.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/ReadXML.h"
#include "frame/sound/SoundManager.h"
#include "story/replay/DialogPlaylist.h"

LISTED(CutsceneReplayManager)

void CutsceneReplayManager::showLevel(ReplaySceneState state, const TextId& title) {
	menuState = state;
	m_title->setText(ReadXML::getString(title));
	m_eventGroupParent->setActive(state == ReplaySceneState::Groups);
	m_subEventGroupParent->setActive(state == ReplaySceneState::Events);
	m_questGroupParent->setActive(state == ReplaySceneState::Quests);
}

void CutsceneReplayManager::DisplayGroups() {
	showLevel(ReplaySceneState::Groups, m_bookTitle);
	std::vector<Ref<EventGroup>> groups = Assets::all<EventGroup>();
	// Groups with equal order ids keep the order in which they were listed.
	std::ranges::stable_sort(groups, {}, [](const auto& group) { return group->m_orderID; });
	m_eventGroupCards->show<DialogReplayCard>(
	    groups, [](DialogReplayCard& card, Ref<EventGroup> group) { card.showGroup(*group); },
	    {this, &CutsceneReplayManager::SwitchGroup});
}

void CutsceneReplayManager::SwitchGroup(Ref<EventGroup> group) {
	// Coming back to the same shelf keeps the carousel where it was; another shelf starts at its
	// first story.
	if (std::exchange(m_currentGroup, group) != group) m_subEventIndex = 0;
	m_currentEvents = EventQuestGroup::inGroup(group);
	// OpenEvent plays the click itself, so this branch returns before the sound below.
	if (group->isMainStory()) return OpenEvent();
	SoundManager::instance().Play(m_clickSound);
	DisplayEvents();
}

void CutsceneReplayManager::DisplayEvents() {
	showLevel(ReplaySceneState::Events, m_currentGroup->m_displayName);
	// The cards show the indices around the present one. At index 0 they stand for -1, 0 and 1, so
	// the first is hidden.
	int index = m_subEventIndex - 1;
	for (const Ref<DialogReplayCard>& card : m_eventQuestGroupCards) {
		const bool exists = index >= 0 && index < std::ssize(m_currentEvents);
		card->object()->setActive(exists);
		if (exists) card->showStory(*m_currentEvents[index]);
		++index;
	}
	m_replayPurchaser->show(m_currentEvents.at(m_subEventIndex));
}

void CutsceneReplayManager::SwitchEvent(bool next) {
	SoundManager::instance().Play(m_clickSound);
	// The carousel does not wrap: with three stories, going on from index 2 stays at 2.
	m_subEventIndex = std::clamp(m_subEventIndex + (next ? 1 : -1), 0, static_cast<int>(m_currentEvents.size()) - 1);
	DisplayEvents();
}

void CutsceneReplayManager::SwitchPage(bool next) {
	if (menuState == ReplaySceneState::Events) return SwitchEvent(next);
	if (menuState != ReplaySceneState::Quests) return;
	SoundManager::instance().Play(m_clickSound);
	showPage(m_questCards->page() + (next ? 1 : -1));
}

void CutsceneReplayManager::showPage(int page) {
	m_questCards->setPage(page);
	// The page is read back from the list and counted from one, so page 0 of 3 reads "1 / 3". A
	// single page shows no text and no arrows.
	const int shown = m_questCards->page() + 1, pages = m_questCards->pageCount();
	m_upArrow->setActive(shown > 1);
	m_downArrow->setActive(shown < pages);
	m_pageText->setText(pages > 1 ? joined(shown, " / ", pages) : "");
}

void CutsceneReplayManager::OpenEvent() {
	SoundManager::instance().Play(m_clickSound);
	// The cards are filled in first, because showPage takes the page count from them.
	DisplayCards();
	showPage(0);
}

void CutsceneReplayManager::DisplayCards() {
	const EventQuestGroup& story = *m_currentEvents.at(m_subEventIndex);
	showLevel(ReplaySceneState::Quests, story.m_displayName);
	const bool isMainStory = m_currentGroup->isMainStory();
	const int next = Player::instance().QuestM.m_currentStoryIndex;
	m_currentCards = story.chapters();
	// Only chapters before the current story index can be replayed: with an index of 5, order ids
	// up to 4 remain.
	if (isMainStory) std::erase_if(m_currentCards, [next](const auto& chapter) { return chapter->orderId >= next; });

	// The padding goes into a copy, so m_currentCards holds real chapters only and PlayDialog can
	// use positions in it.
	std::vector<Ref<StoryChapter>> cards = m_currentCards;
	// With 6 places a page, 8 chapters are filled up to 12 cards. An empty list does not count as
	// full, so it still gets one page of locked places.
	const auto isPageFull = [&] { return !cards.empty() && std::ssize(cards) % m_questCards->pageSize() == 0; };
	while (isMainStory && !isPageFull()) cards.emplace_back(); // locked places
	const auto fill = [group = m_currentGroup](DialogReplayCard& card, Ref<StoryChapter> chapter) {
		card.showChapter(chapter, *group);
	};
	m_questCards->show<DialogReplayCard>(cards, fill, {this, &CutsceneReplayManager::PlayDialog});
}

void CutsceneReplayManager::PlayDialog(Ref<StoryChapter> chapter) {
	const auto index = static_cast<int>(std::ranges::find(m_currentCards, chapter) - m_currentCards.begin());
	Log::debug("CutsceneReplayManager PressButton index: ", index);
	SoundManager::instance().Play(m_clickSound);
	DialogPlaylist::Play(m_currentCards, index);
}

void CutsceneReplayManager::ExitButton() {
	if (menuState == ReplaySceneState::Groups) return ExitReplayScene();
	SoundManager::instance().Play(m_exitSound);
	// The main story never showed the carousel, so it goes straight back to the shelves.
	if (menuState == ReplaySceneState::Quests && !m_currentGroup->isMainStory()) return DisplayEvents();
	DisplayGroups();
}

void CutsceneReplayManager::ExitReplayScene() {
	SoundManager::instance().Play(m_exitSound);
	ZevUtil::LoadScene("Game");
}

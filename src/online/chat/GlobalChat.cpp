/*
 * Reads the room again and again into m_chatList, which is ordered by timestamp, and shows it with
 * the player's own message under way at the end. ButtonClicked moves the typed text to m_sending
 * and m_unsaid. Either the server's answer or a read that contains the message confirms it,
 * whichever comes first; noteSaid then empties m_unsaid, so the other one finds nothing left to
 * do. After a failure the text returns to the field, and m_unsaid and m_number stay for another
 * try.
 */
#include "online/chat/GlobalChat.h"

#include "core/Player.h"
#include "core/rewards/RewardManager.h"
#include "core/texts/ReadXML.h"
#include "engine/base/Unicode.h"
#include "engine/data/Preferences.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "online/accounts/ZV_SocialLoginPopup.h"
#include "online/chat/GlobalChatElement.h"
#include "services/online/GameServices.h"
#include "services/online/RequestNumber.h"

LISTED(GlobalChat)

namespace {
constexpr double secondsBetweenReads = 6;
constexpr double patienceWithOwnMessage = 30;
constexpr int gemsForFirstComment = 5;
} // namespace

void GlobalChat::Show() {
	Window::Show();
	m_inputField->typeOn();
}

void GlobalChat::created() {
	m_inputField->OnChange.add(this, &GlobalChat::showWhetherToSend);
	showWhetherToSend();
	GameServices::instance().OnChanged.add(this, &GlobalChat::noteAccount);
	noteAccount();
}

void GlobalChat::noteAccount() {
	const std::string& account = GameServices::instance().accountId();
	// An empty id means signed out and keeps the drafts for the same player's return. Only another
	// account clears them.
	if (account.empty() || std::exchange(m_account, account) == account) return;
	m_sending.reset();
	m_unsaid.clear();
	m_next.clear();
	m_inputField->clear();
}

// The player may have changed the language, and so the room.
void GlobalChat::opened() {
	const int language = Preferences::instance().number("Language");
	if (std::exchange(m_language, language) != language) {
		m_chatList.clear();
		// The first read of a room is history, in which an old message with the same text must not
		// pass for the one just sent.
		m_isRead = false;
	}
	m_scrollRect->setVerticalPosition(0); // what is new stands there
	pollNow();
}

void GlobalChat::pollNow() {
	// Leaves one poll at a time, and the new one reads at once instead of after the rest of the 6
	// seconds.
	if (m_polling) m_polling->stop();
	if (isOpen()) m_polling = start(poll());
}

Task GlobalChat::poll() {
	while (true) {
		std::optional<std::vector<Message>> messages;
		co_await ZevrinFirebaseDatabase::getChatMessages(messages);
		// Position and heights are taken after the wait, in which the player may have scrolled,
		// and before the list changes, when the rows still match m_chatList.
		const bool followsTheTalk = isAtTheEnd();
		const std::map<std::string, float> before = heights();
		m_isUpToDate = messages.has_value();
		messages ? GetMessagesCallback(*messages) : Log::warning("GetMessagesCallback FAILED");
		// A message taken at second 100 goes with the first read after 130 if the room still
		// hasn't brought it.
		if (Time::now() - m_takenAt > patienceWithOwnMessage) m_sending.reset();
		showMessages(followsTheTalk);
		if (!followsTheTalk) keepInPlace(before);
		co_await seconds(secondsBetweenReads);
	}
}

void GlobalChat::GetMessagesCallback(const std::vector<Message>& messages) {
	Log::info("GetMessagesCallback SUCCESS");
	// The keeper may have removed some, and old ones have made way.
	std::erase_if(m_chatList, [&messages](const auto& entry) {
		// The search needs the messages in ascending order of Timestamp.
		return !std::ranges::binary_search(messages, entry.first, {}, &Message::Timestamp);
	});
	for (const Message& message : messages) {
		// Only a message that wasn't in the list yet can confirm a sending, so repeated reads of
		// it change nothing.
		const bool isNew = m_chatList.emplace(message.Timestamp, message).second;
		if (!isNew || message.uid != ZevrinFirebaseDatabase::getUID()) continue;
		if (m_sending && m_sending->Text != message.Text) continue; // said on the player's other computer
		// False where the sending had already been given up and its text put back into the field.
		const bool isUnderWay = std::exchange(m_sending, std::nullopt).has_value();
		if (!m_isRead || message.Text != m_unsaid) continue;
		if (!isUnderWay) takeOutUnsaid(); // only the answer was lost
		GlobalErrorTooltipManager::instance().hideTooltip();
		noteSaid();
	}
	m_isRead = true;
}

void GlobalChat::putBackUnsaid() {
	const std::string next = m_inputField->text();        // typed meanwhile
	const std::string both = joined(m_unsaid, ' ', next); // with a blank also before what is typed from now on
	if (m_inputField->hasRoomFor(both)) return m_inputField->setText(both);
	// Without room for both, the newer text waits in m_next until the field is free again.
	m_next = next;
	m_inputField->setText(m_unsaid);
}

void GlobalChat::takeOutUnsaid() {
	const std::string text = m_inputField->text();
	if (text == m_unsaid) return m_inputField->setText(std::exchange(m_next, {}));
	// With "Hello" unsaid and "Hello you" in the field, the cut at 5 + 1 leaves "you". If the
	// player has changed the beginning, nothing is taken out.
	if (text.starts_with(joined(m_unsaid, ' '))) m_inputField->setText(text.substr(m_unsaid.size() + 1));
}

void GlobalChat::showMessages(bool toTheEnd) {
	std::vector<Message> messages;
	for (const auto& [timestamp, message] : m_chatList) messages.push_back(message);
	if (m_sending) messages.push_back(*m_sending);
	m_content->show<GlobalChatElement>(messages, &GlobalChatElement::Init);
	m_emptyNote->setActive(messages.empty());
	m_emptyText->setText(m_isUpToDate ? ReadXML::getString(ReadXML::Game, "chat_empty")
	                                  : ReadXML::getString(ReadXML::Splashscreen, "signin_NoAnswer"));
	// One message at a time: m_sending has room for a single one.
	m_button->setInteractable(!m_sending);
	if (toTheEnd) m_scrollRect->setVerticalPosition(0);
}

void GlobalChat::showWhetherToSend() { m_button->setWithinReach(!typed().empty()); }

std::string GlobalChat::typed() const { return Unicode::trimmed(m_inputField->text()); }

std::map<std::string, float> GlobalChat::heights() const {
	std::map<std::string, float> heights;
	const std::vector<Ref<Object>> rows = m_content->rows<Object>();
	// Relies on showMessages having made the rows in the order of m_chatList. A row for m_sending
	// comes last and is passed over.
	for (auto row = rows.begin(); const auto& [timestamp, message] : m_chatList)
		heights[timestamp] = (*row++)->anchoredPosition().y;
	return heights;
}

// The oldest messages make way for new ones, and the keeper may remove any.
void GlobalChat::keepInPlace(const std::map<std::string, float>& before) {
	Object& list = *m_content->object();
	const Vec2 place = list.anchoredPosition();
	const auto isRead = [&](const auto& message) {
		return message.second + place.y < 0 && m_chatList.contains(message.first);
	};
	const auto read = std::ranges::find_if(before, isRead);
	// Moves the list by as much as the chosen row has shifted. If it stood at -300 and now stands
	// at -220, the list moves by -80, and the row stays where the player sees it.
	if (read != before.end()) list.setAnchoredPosition(place + Vec2{0, read->second - heights().at(read->first)});
}

bool GlobalChat::isAtTheEnd() const {
	// A list that fits has nowhere to scroll, so it counts as being at the end.
	const bool fits = m_content->object()->size().y <= m_scrollRect->object()->size().y;
	return fits || m_scrollRect->verticalPosition() < 0.01f;
}

void GlobalChat::ButtonClicked() {
	m_inputField->typeOn(); // for the next message
	const std::string text = typed();
	if (m_sending || text.empty()) return;
	// The same text after a failure goes out under its old number. After a success m_unsaid is
	// empty, so even the same words get a new one.
	if (std::exchange(m_unsaid, text) != text) m_number = RequestNumber::next();
	m_sending = Message{ZevrinFirebaseDatabase::getUID(), ZevrinFirebaseDatabase::playerName(), text};
	// Until the answer comes, the time now minus infinity never exceeds the patience, so a slow
	// server doesn't make the message vanish.
	m_takenAt = std::numeric_limits<double>::infinity();
	m_inputField->setText(std::exchange(m_next, {}));
	showMessages(true);
	// Keeps its own copy of the number, since m_number may belong to a later message by the time
	// the answer comes.
	const auto answered = [this, number = m_number](Outcome outcome) { SetChatMsgCallback(number, outcome); };
	ZevrinFirebaseDatabase::instance().SetChatMsg(text, m_number, {this, answered});
}

void GlobalChat::SetChatMsgCallback(const std::string& number, Outcome outcome) {
	// A change of account empties m_unsaid too, so a late answer for the former player also ends
	// here.
	if (m_unsaid.empty() || number != m_number) return; // it was read in the room before its answer came
	if (outcome == Outcome::Said) {
		// The message stays in m_sending for now, or it would disappear until a read brings it.
		m_takenAt = Time::now();
		noteSaid();
	} else {
		Log::warning("SetChatMsg FAILED");
		// Must come before anything clears m_unsaid, which holds the text to put back.
		putBackUnsaid();
		m_sending.reset();
		showMessages(false);
		tellWhyUnsaid(outcome);
	}
	pollNow();
}

void GlobalChat::tellWhyUnsaid(Outcome outcome) {
	if (outcome == Outcome::SignedOut) {
		// Whoever has left is asked at the door.
		if (isOpen()) lazy<ZV_SocialLoginPopup>()->Show({this, &GlobalChat::Show});
		return;
	}
	const std::string& reason = outcome == Outcome::NoAnswer
	                                ? ReadXML::getString(ReadXML::Splashscreen, "signin_NoAnswer")
	                                : ReadXML::getString(ReadXML::Game, joined("chat_", outcome));
	GlobalErrorTooltipManager::instance().showTooltip(reason);
}

void GlobalChat::noteSaid() {
	Log::info("SetChatMsg SUCCESS");
	m_unsaid.clear();
	FirstComment();
}

void GlobalChat::FirstComment() {
	// The flag is raised before the gift, so each player gets the gems once, and listeners of
	// OnFirstComment already see it set.
	if (std::exchange(Player::instance().m_hasCommentInChat, true)) return;
	RewardManager::giveReward({gemsForFirstComment, RewardEnum::Gem}, true);
	OnFirstComment();
	Player::Save(false);
}

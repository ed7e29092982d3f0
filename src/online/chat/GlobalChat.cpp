#include "online/chat/GlobalChat.h"

#include "core/Player.h"
#include "core/rewards/RewardManager.h"
#include "core/texts/ReadXML.h"
#include "engine/data/Preferences.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "online/chat/GlobalChatElement.h"

LISTED(GlobalChat)

namespace {
constexpr double secondsBetweenReads = 6;
constexpr double patienceWithOwnMessage = 30;
constexpr std::size_t mostMessages = 200;
constexpr int gemsForFirstComment = 5;
} // namespace

void GlobalChat::Show() {
	Window::Show();
	m_inputField->select();
}

// The player may have changed the language, and so the room.
void GlobalChat::opened() {
	const int language = Preferences::instance().number("Language");
	if (std::exchange(m_language, language) != language) m_chatList.clear();
	pollNow();
}

void GlobalChat::pollNow() {
	if (m_polling) m_polling->stop();
	if (isOpen()) m_polling = start(poll());
}

Task GlobalChat::poll() {
	while (true) {
		std::optional<std::vector<Message>> messages;
		co_await ZevrinFirebaseDatabase::getChatMessages(messages);
		const bool followsTheTalk = isAtTheEnd();
		if (messages) GetMessagesCallback(*messages);
		if (Time::now() - m_takenAt > patienceWithOwnMessage) m_sending.reset();
		showMessages(followsTheTalk);
		co_await seconds(secondsBetweenReads);
	}
}

void GlobalChat::GetMessagesCallback(const std::vector<Message>& messages) {
	for (const Message& message : messages) {
		const bool isNew = m_chatList.emplace(message.Timestamp, message).second;
		if (isNew && message.uid == ZevrinFirebaseDatabase::getUID()) m_sending.reset();
	}
	while (m_chatList.size() > mostMessages) m_chatList.erase(m_chatList.begin());
}

void GlobalChat::showMessages(bool toTheEnd) {
	std::vector<Message> messages;
	for (const auto& [timestamp, message] : m_chatList) messages.push_back(message);
	if (m_sending) messages.push_back(*m_sending);
	m_content->show<GlobalChatElement>(messages, &GlobalChatElement::Init);
	m_emptyNote->setActive(messages.empty());
	m_button->setInteractable(!m_sending);
	if (toTheEnd) m_scrollRect->setVerticalPosition(0);
}

bool GlobalChat::isAtTheEnd() const {
	const bool fits = m_content->object()->size().y <= m_scrollRect->object()->size().y;
	return fits || m_scrollRect->verticalPosition() < 0.01f;
}

void GlobalChat::ButtonClicked() {
	m_inputField->select(); // for the next message
	const std::string text = m_inputField->text();
	if (m_sending || text.find_first_not_of(' ') == text.npos) return;
	m_sending = Message{.UserName = ZevrinFirebaseDatabase::playerName(), .Text = text};
	m_takenAt = std::numeric_limits<double>::infinity();
	m_inputField->clear();
	showMessages(true);
	ZevrinFirebaseDatabase::instance().SetChatMsg(text, {this, &GlobalChat::SetChatMsgCallback});
}

void GlobalChat::SetChatMsgCallback(bool result) {
	if (isOnTop()) m_inputField->select(); // so that the player can type on
	if (result) {
		m_takenAt = Time::now();
		FirstComment();
		return pollNow();
	}
	GlobalErrorTooltipManager::instance().showTooltip(ReadXML::getString(ReadXML::Game, "chat_failed"));
	if (m_sending && m_inputField->text().empty()) m_inputField->setText(m_sending->Text);
	m_sending.reset();
	showMessages(false);
}

void GlobalChat::FirstComment() {
	if (std::exchange(Player::instance().m_hasCommentInChat, true)) return;
	RewardManager::giveReward({gemsForFirstComment, RewardEnum::Gem}, true);
	OnFirstComment();
	Player::Save(false);
}

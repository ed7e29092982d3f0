#pragma once

#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "engine/interface/ScrollView.h"
#include "engine/interface/TextField.h"
#include "frame/screens/Window.h"
#include "frame/widgets/RowList.h"
#include "online/chat/ZevrinFirebaseDatabase.h"

// Where the players of one language talk. It asks for new messages every few seconds while it is open, and pays for the
// player's first one.
class GlobalChat : public Window {
public:
	void Show() override;
	void ButtonClicked();
	static inline Event<> OnFirstComment;

private:
	using Message = ZevrinFirebaseDatabase::Message;
	using Outcome = ZevrinFirebaseDatabase::Outcome;

	void created() override;
	void opened() override;
	// What one player has typed isn't shown to the next one, nor said in their name.
	void noteAccount();
	void pollNow();
	Task poll();
	void GetMessagesCallback(const std::vector<Message>& messages);
	void SetChatMsgCallback(const std::string& number, Outcome outcome);
	// Before what was typed since it was sent, or alone where the field can't hold both.
	void putBackUnsaid();
	void takeOutUnsaid();
	void tellWhyUnsaid(Outcome outcome);
	// The server has the player's message.
	void noteSaid();
	static void FirstComment();
	void showMessages(bool toTheEnd);
	// The button is grey while there is nothing to send.
	void showWhetherToSend();
	std::string typed() const;
	// Where the messages stand in the list, by their timestamps, counted upward from its top.
	std::map<std::string, float> heights() const;
	// Leaves what the reader sees where it stood before the list changed.
	void keepInPlace(const std::map<std::string, float>& before);
	// The reader has not gone back to older messages.
	bool isAtTheEnd() const;

	Ref<TextField> m_inputField;
	Ref<Button> m_button;
	Ref<ScrollView> m_scrollRect;
	Ref<RowList> m_content;
	Ref<Object> m_emptyNote;
	Ref<Label> m_emptyText;

	std::map<std::string, Message> m_chatList; // by their timestamps, and so by age
	int m_language = 0;                        // in which they are
	std::string m_account;                     // whose words stand here
	std::optional<Message> m_sending;          // until it comes back, or is given up
	double m_takenAt = 0;                      // by the server
	std::string m_unsaid, m_number;            // the message that the server may not have yet, and its number
	std::string m_next;                        // typed since, and put back when that one has left the field
	bool m_isRead = false;                     // the room, at least once
	bool m_isUpToDate = false;                 // the last look into the room has worked
	Ref<RunningTask> m_polling;

	FIELDS(GlobalChat, m_inputField, m_button, m_scrollRect, m_content, m_emptyNote, m_emptyText)
	OPERATIONS(GlobalChat, ButtonClicked)
};

#pragma once

#include "online/saves/SaveChooser.h"

class UnreadableCopyPopup;

// Holds the cloud slot against the player's game, in the hall: once for each run and account, and whenever another
// computer has written to it. Only a different copy, or one that can't be read, needs the player's word. Without it the
// slot stays as it is until the next sign-in.
class CloudSaveChecker : public Component {
public:
	// The player wants this game in the slot, whatever is there.
	static void useLocal();
	// The same where the player was shown a later state than the slot's own. That one is kept first, since somebody
	// else may have gone on from it.
	static void useLocalAfterKeeping(const std::string& unseen);

private:
	void started() override;
	void check();
	Task checkInAMoment();
	Task compareSaves();
	void judge(const std::string& copy);
	void offer(const std::string& copy);
	void noteClosed();

	Lazy<SaveChooser> m_chooser, m_formerChooser;
	Lazy<UnreadableCopyPopup> m_unreadablePopup;
	Ref<RunningTask> m_checking;

	FIELDS(CloudSaveChecker, m_chooser, m_formerChooser, m_unreadablePopup)
};

// Asks whether a cloud copy that can't be read may be replaced. It is kept, since a newer version may read it.
class UnreadableCopyPopup : public Window {
public:
	void Offer(std::string copy);
	void Replace();

private:
	std::string m_copy;

	FIELDS(UnreadableCopyPopup)
	OPERATIONS(UnreadableCopyPopup, Replace)
};

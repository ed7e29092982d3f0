#pragma once

#include "engine/scene/Persistent.h"
#include "services/online/CloudSlot.h"

#include <optional>

// Keeps a copy of every save in the cloud slot, once the player's game and the slot are known to belong together.
class GPG_CloudSaveSystem : public Persistent<GPG_CloudSaveSystem> {
public:
	// Until then no save replaces the copy by itself. It holds until the player signs out, since another computer may
	// write to the slot meanwhile.
	bool isReconciled() const { return m_isReconciled; }
	void setReconciled();
	// Whether the garrison on this computer belonged to the present account before, too. If not, its player's answers
	// were somebody else's.
	static bool hasStayedWithAccount();
	// Whether the server may hear of the player's garrison. It may be a friend's, at whose computer the player has
	// signed in, and what is reported once stays.
	bool isGarrisonKnown() const;
	Event<> OnGarrisonKnown;
	// The player was asked which game belongs in the slot, and has put the answer off until the next sign-in.
	bool isLeftAlone() const { return m_isLeftAlone; }
	void leaveAlone() { m_isLeftAlone = true; }
	// Whether they belong together is to be found out once more.
	void compareAnew() { m_isReconciled = m_isLeftAlone = false; }
	// It must be, since another computer has written to the slot.
	Event<> OnOverrun;
	// That was so time and again, as it looks when a gateway repeats an outdated answer for the slot. Comparing waits
	// meanwhile, longer each time.
	bool isResting() const { return Time::now() < m_restsUntil; }

	// The callback hears whether it is on the server. New players have nothing to keep yet. Saves that come while one
	// is being written wait, and only the latest of them is sent.
	void SaveToCloud(std::string localSave, Action<bool> callback = {});
	// After all writes. Empty for a slot that was never written, none when it can't be read.
	Task LoadFromCloud(std::optional<std::string>& document);
	// The last try of either kind, or several in a row.
	bool hasFailed() const { return m_hasFailed || isResting(); }

private:
	struct Write {
		std::string account, document;
		std::vector<Action<bool>> callbacks;
	};
	void created() override;
	void changeAccount();
	void copySave(const std::string& document);
	Task writeAll();
	void judge(CloudSlot::Outcome outcome);
	Task copyAgain();
	Task keepReplacedCopy(bool& isKept);

	bool m_isReconciled = false, m_isLeftAlone = false, m_hasFailed = false;
	double m_rest = 0, m_restsUntil = 0; // the next rest, in seconds, and the end of the last one
	std::string m_version;               // that a write replaces: nothing else may be in the slot
	std::optional<Write> m_next;
	Ref<RunningTask> m_writing, m_retrying;

	FIELDS(GPG_CloudSaveSystem)
};

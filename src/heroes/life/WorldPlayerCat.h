#pragma once

#include "engine/assets/TextId.h"
#include "engine/interface/Label.h"
#include "heroes/life/StateGoTo.h"

class CatDialogNotif;
class MainHall;
class PlayerCat;

// An avatar among the heroes of a hall. It stands, walks and runs as it pleases, and says something now and then.
class WorldPlayerCat : public Component {
public:
	enum class Step { Walk, Stand, ChangeSpot, Run };

	// Puts it somewhere in its hall and sets it going; `setCat` dresses it as the player's own.
	void SpawnCat(bool setCat);
	// Drops what it is doing for this step, after which it chooses for itself again.
	void newState(Step step);

	// Any of its quotes, or one of its fixed lines. Where there is none, it says nothing.
	void showDialog();
	void showDialogSpecific(int index);

	Ref<PlayerCat> m_playerCat;
	Ref<Label> m_catName;
	Ref<MainHall> m_mainhall;
	std::vector<std::string> m_quotes; // its fixed lines
	bool m_usePlayerQuotes = true;     // for what it says unasked; otherwise its fixed lines serve for that too

private:
	void created() override;

	Task live(Step first);
	Task take(Step step);
	Task goTo(FSM::StateGoTo::Destination destination, float speed);
	void say(const std::string& text);
	void checkDialogDirection();

	Ref<CatDialogNotif> m_dialog;
	Ref<Object> m_letters;          // holds the name and the bubble
	std::vector<TextId> m_quoteIds; // the fixed lines that it begins with

	FIELDS(WorldPlayerCat, m_playerCat, m_catName, m_mainhall, m_usePlayerQuotes, m_dialog, m_letters, m_quoteIds)
};

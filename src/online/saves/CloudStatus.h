#pragma once

#include "core/save/ServerSaveData.h"
#include "core/texts/ReadXML.h"
#include "engine/interface/Label.h"

// A label that fetches the cloud slot, counts the seconds meanwhile, and then says what it holds.
class CloudStatus : public Component {
public:
	void LoadSave();
	void clear();
	void show(const ServerSaveData& game);
	// With the document, when the slot holds a whole game.
	Event<std::string> OnGameFound;

private:
	Task fetch();
	Task count();
	void reportUnreadable();
	void say(const std::string& text) { find<Label>()->setText(text); }
	const std::string& text(const char* id) const { return ReadXML::getString(m_sheet, id); }

	ReadXML::xmlSheet m_sheet = ReadXML::Game; // the title has only its own

	FIELDS(CloudStatus, m_sheet)
	OPERATIONS(CloudStatus, LoadSave)
};

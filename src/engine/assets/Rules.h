#pragma once

#include "engine/assets/Assets.h"
#include "engine/assets/TextId.h"

// What records of a class must keep to beyond the kinds of their fields. A class says it in its .cpp:
//
//     const Rule<Sound> s_soundRule([](const Sound& sound) {
//         Rules::demand(!sound.m_takes.empty(), "A sound needs a take");
//     });
//
// A record that breaks a rule is refused while content is packed, with its line. The running game asks for none.
class Rules {
public:
	using Check = std::function<void(const void* record)>;
	static void add(std::string_view className, Check check);
	// Throws what the first broken rule says, those of the base class first.
	static void check(const ClassInfo& info, const void* record);

	static void demand(bool isKept, const std::string& otherwise);
	// Saved games remember items, heroes and quests by their ids, so content names these by their ids, too. An empty
	// one names nothing.
	template<class T> static void demandAsset(std::string_view id) {
		if (!id.empty()) demand(Assets::has<T>(id), joined("There is no ", typeName<T>(), " \"", id, "\""));
	}
	template<class T> static void demandAssets(const std::vector<std::string>& ids) {
		for (const std::string& id : ids) demandAsset<T>(id);
	}
	static void demandText(const TextId& text);
	// A day without a year must come in every one.
	static void demandDay(int day, int month, int year = 0);
};

template<class Record> struct Rule {
	explicit Rule(void (*check)(const Record&)) {
		Rules::add(typeName<Record>(), [check](const void* record) { check(*static_cast<const Record*>(record)); });
	}
};

#pragma once

#include "engine/base/DateTime.h"
#include "engine/data/Enum.h"
#include "engine/draw/Graphic.h"
#include "engine/interface/Label.h"

// Helpers that many screens share, in groups by topic. Each group has a source file of its own.
class ZevUtil {
public:
	// Times and numbers: ZevUtilTime.cpp

	// The current day, one second old: what the daily counters compare with.
	static DateTime Today();
	// "1d 2h " or "4m 30s", in the player's language. Unless they are forced, seconds only show below an hour.
	static std::string displayTimespan(TimeSpan span, bool forceSeconds);
	// Gems for ending a wait of so many hours at once.
	static int GetMaxGemCost(float hours);
	static std::string ToRoman(int number);
	// The member of that name, or the one whose value is 0.
	template<NamedEnum E> static E TryParseEnum(std::string_view name, bool ignoreCase);

	// Small animations: ZevUtilTime.cpp

	// Counts the label from one number to the other.
	static Task textAnim(Ref<Label> label, int from, int to, float seconds);
	// From one colour to the other, and for the second one back again; the step is a share of the way in each frame.
	static Task colorLerp(Ref<Graphic> graphic, Color a, Color b, float stepSpeed);
	static Task colorLerpPingPong(Ref<Graphic> graphic, Color a, Color b, float stepSpeed);

	// Scenes, bundles and pictures: ZevUtilApp.cpp

	// Through the loading screen. Callers first tell of the change by way of SceneChangeEventManager.
	static void LoadScene(const std::string& sceneName, Action<> callback = {});
};

template<NamedEnum E> E ZevUtil::TryParseEnum(std::string_view name, bool ignoreCase) {
	if (const auto value = enumValue<E>(name, ignoreCase)) return *value;
	if (!name.empty() && name.find("Mid") == name.npos) Log::warning("There is no ", typeName<E>(), " \"", name, "\"");
	return E{};
}

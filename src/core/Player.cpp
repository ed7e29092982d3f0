#include "core/Player.h"

#include "engine/base/Random.h"
#include "engine/data/Preferences.h"

Player& Player::instance() {
	if (!s_instance) EmptyHandle::raise();
	return *s_instance;
}

void Player::Save(bool saveToDisk) {
	JsonWriter writer({.indent = 2});
	writeValue(writer, instance());
	Preferences::instance().set("save", writer.text());
	if (saveToDisk) Preferences::instance().flush();
}

void Player::TutorialSave() { Save(false); }

void Player::Load(const std::string& document) {
	auto player = std::make_unique<Player>();
	if (!document.empty()) {
		JsonReader reader(document);
		readValue(reader, *player);
	}
	s_instance = std::move(player);
	isLoaded = true;
}

void Player::Load() {
	Load(Preferences::instance().text("save"));
	OnPlayerLoaded();
}

bool Player::isPlayerLoaded() {
	if (!isLoaded) Load();
	return isLoaded;
}

bool Player::WeatherForcast(int chance) {
	if (Clock::now() > m_nextWeatherCheck) {
		m_playRandomWeather = Random::shared().range(0, 100) < chance;
		m_nextWeatherCheck = Clock::now().date().addDays(1);
	}
	return m_playRandomWeather;
}

int Player::GetChecklistRewardsClaimedInEvent(const std::string& eventId) const {
	const auto claimed = m_eventChecklistRewardsClaimed.find(eventId);
	return claimed == m_eventChecklistRewardsClaimed.end() ? 0 : claimed->second;
}

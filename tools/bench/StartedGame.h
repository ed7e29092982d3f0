#pragma once

#include "engine/application/Application.h"

#include <filesystem>
#include <memory>

// The game as it stands when its player has come to the hall for the first time, with the tutorial over. Its files are
// in a folder of their own, and go with it.
class StartedGame {
public:
	enum class Place { Title, Hall };
	// Goes no further than the given place.
	explicit StartedGame(Place place = Place::Hall);
	~StartedGame();
	StartedGame(const StartedGame&) = delete;
	StartedGame& operator=(const StartedGame&) = delete;

	Application& game() const { return *m_game; }
	// How long the player has waited, in words.
	const std::string& toTitle() const { return m_toTitle; }
	const std::string& toHall() const { return m_toHall; }

private:
	std::filesystem::path m_folder;
	std::unique_ptr<Application> m_game;
	std::string m_toTitle, m_toHall;
};

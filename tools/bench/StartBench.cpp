// How long a player waits: from the launch to the title, and from there to the hall, by the steps that the game itself
// tells of. Frames count as long as they are shown, at sixty a second.

#include "app/startup/Loader.h"
#include "core/Player.h"
#include "core/settings/GDPRManager.h"
#include "engine/application/Application.h"
#include "engine/assets/Assets.h"
#include "engine/base/Files.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "story/tutorial/Graduate.h"

#include <chrono>
#include <cstdio>

void benchCascade(Application& game);
void benchBattle(Application& game);
void benchHall(Application& game);
void benchRoster(Application& game);

namespace {
using Clock = std::chrono::steady_clock;
using Seconds = std::chrono::duration<double>;

double timed(const std::function<void()>& work) {
	const auto start = Clock::now();
	work();
	return Seconds(Clock::now() - start).count();
}

class Wait : public Referent {
public:
	explicit Wait(double before) : m_total(before) { Loader::OnStep.add(this, &Wait::reached); }

	void until(Application& game, const char* what, const std::function<bool()>& condition) {
		while (!condition()) {
			const double frame = std::max(1 / 60.0, timed([&] { game.frame(); }));
			m_total += frame;
			m_step += frame;
		}
		reached(InitializationStep::None);
		std::printf("%-58s %5.2f s%s\n", what, m_total, m_steps.c_str());
	}

private:
	void reached(InitializationStep next) {
		if (m_current != InitializationStep::None && m_step >= 0.05)
			m_steps += joined(m_steps.empty() ? ", of which " : ", ", m_current, ' ', std::round(100 * m_step) / 100);
		m_step = 0;
		m_current = next;
	}

	double m_total;
	double m_step = 0;
	InitializationStep m_current = InitializationStep::None; // what comes before the first step has no name
	std::string m_steps;
};
} // namespace

void benchStart() {
	const auto playersFolder = std::filesystem::temp_directory_path() / "tarnwick-bench";
	std::filesystem::remove_all(playersFolder);
	Files::setDataFolder(playersFolder);
	GDPRManager::setHasConfirmedGDPR(true);
	GDPRManager::setGdprAge(30);

	std::unique_ptr<Application> game;
	const double opening = timed([&] {
		Assets::openBuiltIn();
		game = std::make_unique<Application>("Tarnwick", 1280, 720, Screen::Place::Memory);
		Scenes::load("Start");
	});
	Wait(opening).until(*game, "from the launch to the title",
	                    [] { return Loader::CurrentInitStep() == InitializationStep::SocialManagerInit; });
	// Its heroes' names can only be read once the texts are there.
	Loader::OnStep.add([](InitializationStep step) {
		if (step == InitializationStep::AdsInit) graduate(Player::instance());
	});
	World::findAll<Loader>().front()->PlayGame();
	Wait(0).until(*game, "from \"Play\" to the hall", [] { return Scenes::activeName() == "Game"; });

	benchCascade(*game);
	benchBattle(*game);
	benchHall(*game);
	benchRoster(*game);

	World::clear();
	std::filesystem::remove_all(playersFolder);
}

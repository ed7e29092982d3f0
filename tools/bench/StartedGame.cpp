// By the steps that the game itself tells of. Frames count as long as they are shown, at sixty a second.

#include "bench/StartedGame.h"

#include "app/startup/Loader.h"
#include "core/Player.h"
#include "core/settings/GDPRManager.h"
#include "engine/application/HttpRequest.h"
#include "engine/assets/Assets.h"
#include "engine/base/Files.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "services/online/OnlineServer.h"
#include "tools/Graduate.h"

#include <chrono>
#include <cmath>
#include <thread>

#include <unistd.h>

namespace {
double timed(const std::function<void()>& work) {
	using Clock = std::chrono::steady_clock;
	const auto start = Clock::now();
	work();
	return std::chrono::duration<double>(Clock::now() - start).count();
}

class Wait : public Referent {
public:
	explicit Wait(double before) : m_total(before) { Loader::OnStep.add(this, &Wait::reached); }

	std::string until(Application& game, const std::function<bool()>& condition) {
		while (!condition()) {
			const double frame = std::max(1 / 60.0, timed([&] { game.frame(); }));
			m_total += frame;
			m_step += frame;
		}
		reached(InitializationStep::None);
		return joined(std::round(100 * m_total) / 100, " s", m_steps);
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

StartedGame::StartedGame(Place place)
    : m_folder(std::filesystem::temp_directory_path() / joined("tarnwick-bench-", getpid())) {
	std::filesystem::remove_all(m_folder);
	Files::setDataFolder(m_folder);
	GDPRManager::setHasConfirmedGDPR(true);
	GDPRManager::setGdprAge(30);

	const double opening = timed([&] {
		Assets::openBuiltIn();
		m_game = std::make_unique<Application>("Tarnwick", 1280, 720, Screen::Place::Memory);
		Scenes::load("Start");
	});
	m_toTitle =
	    Wait(opening).until(*m_game, [] { return Loader::CurrentInitStep() == InitializationStep::SocialManagerInit; });
	if (place == Place::Title) return;
	// Its heroes' names can only be read once the texts are there.
	Loader::OnStep.add([](InitializationStep step) {
		if (step == InitializationStep::AdsInit) graduate(Player::instance());
	});
	World::findAll<Loader>().front()->PlayGame();
	m_toHall = Wait(0).until(*m_game, [] { return Scenes::activeName() == "Game"; });
}

StartedGame::~StartedGame() {
	World::clear();
	// Its server may only now be making its files, and answers when that is done.
	HttpRequest question = HttpRequest::get(joined(OnlineServer::address(), "/session"));
	question.send();
	while (!question.isDone()) std::this_thread::yield();
	std::filesystem::remove_all(m_folder);
}

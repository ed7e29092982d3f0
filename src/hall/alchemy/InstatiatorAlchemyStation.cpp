#include "hall/alchemy/InstatiatorAlchemyStation.h"

#include "core/ExternalTimer.h"
#include "core/ZevUtil.h"
#include "core/scenes/SceneMessenger.h"
#include "frame/screens/ScreenStack.h"
#include "hall/alchemy/AlchemyStation.h"
#include "hall/alchemy/Kettle.h"

LISTED(InstatiatorAlchemyStation)
LISTED(AlchemyKey)

void InstatiatorAlchemyStation::started() {
	instance = this;
	ExternalTimer::OnTimerTick.add(this, &InstatiatorAlchemyStation::showKettle);
	ScreenStack::instance().OnChanged.add(this, &InstatiatorAlchemyStation::showKettle);
	showKettle();
	if (std::exchange(SceneMessenger::instance().m_showsAlchemy, false)) lazy<AlchemyStation>()->Show();
}

void InstatiatorAlchemyStation::showKettle() {
	Kettle::followClock();
	m_kettleParticles->setActive(Kettle::formula() != nullptr);
	m_claimNotif->setActive(Kettle::isReady());
}

void AlchemyKey::Open() {
	if (InstatiatorAlchemyStation::instance) return lazy<AlchemyStation>()->Show();
	SceneMessenger::instance().m_showsAlchemy = true;
	ZevUtil::LoadScene("Game");
}

#pragma once

#include "engine/scene/Object.h"

// The alchemists' house in the yard. Its chimney steams while the kettle is on, and it bears a mark when a craft is
// ready.
class InstatiatorAlchemyStation : public Component {
	void started() override;
	void showKettle();

	Ref<Object> m_kettleParticles, m_claimNotif;

	FIELDS(InstatiatorAlchemyStation, m_kettleParticles, m_claimNotif)
};

#pragma once

#include "engine/scene/Object.h"

// The alchemists' house in the yard. Its chimney steams while the kettle is on, and it bears a mark when a craft is
// ready.
class InstatiatorAlchemyStation : public Component {
public:
	// Empty outside the hall.
	static inline Ref<InstatiatorAlchemyStation> instance;

private:
	void started() override;
	void showKettle();

	Ref<Object> m_kettleParticles, m_claimNotif;

	FIELDS(InstatiatorAlchemyStation, m_kettleParticles, m_claimNotif)
};

// The key that opens the alchemy station from any scene, by way of the hall.
class AlchemyKey : public Component {
public:
	void Open();

	FIELDS(AlchemyKey)
	OPERATIONS(AlchemyKey, Open)
};

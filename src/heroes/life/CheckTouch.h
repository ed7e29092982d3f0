#pragma once

#include "engine/scene/Component.h"
#include "heroes/life/Shaking.h"

#include <optional>

class Cat;
class CatClickManager;

// The player's hand in the hall: it pokes a hero, or carries one by the scruff, shakes loot out of it and throws it. It
// does nothing while it is switched off or a window is open.
class CheckTouch : public Component {
public:
	enum class Hand { Pointer, Keys };

	void poke(Ref<Cat> cat);
	// Picks a hero up. The pointer lets it go by itself, when it is released.
	void catHit(Ref<Cat> cat, Hand hand);
	void letGo();

	bool carriesByKeys() const { return m_carry && m_carry->by == Hand::Keys; }
	// Sends the hand that the keys move a little further.
	void steer(Vec2 direction);

	// A hero loses loot in one carry of each visit of the hall, and only as long as the day allows.
	bool hasLoot(Ref<Cat> cat) const;

private:
	// Places are in the world.
	struct Carry {
		Ref<Cat> cat;
		Hand by;
		Vec2 hand;
		Vec2 goal;   // where the keys have sent the hand
		Vec2 toFeet; // from the hand
		Shaking shaking{hand};
		float swing = 0; // degrees
		bool droppedGold = false;
	};

	void update() override;
	void disabled() override { letGo(); }

	bool mayTouch() const;
	float moveHand();
	void dangle(float move);
	void shake();
	void countTheft(Ref<Cat> cat);

	Ref<CatClickManager> m_manager;

	std::optional<Carry> m_carry;
	std::vector<Ref<Cat>> m_shokenCats;

	FIELDS(CheckTouch, m_manager)
};

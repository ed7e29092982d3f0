#pragma once

#include "heroes/view/Cat.h"

// A place in which figures of the player's heroes stand. It makes and removes them, and keeps their names shown or
// hidden as the player wishes.
class Room : public Component {
public:
	// Active heroes, all of them but those on quests.
	void RefreshCats(const std::vector<int>& catIds);
	// Heroes from storage, as many as fill the room.
	void RefreshExtraCats(const std::vector<int>& catIds);

	void AddCat(int id);
	void AddInactiveCat(int id);
	void RemoveCat(int id) { remove(id, cats); }
	void RemoveInavailableCat(int id) { remove(id, inactiveCats); }
	// The figures from storage stay.
	void ClearAll();

	// Empty when the hero has no figure here.
	Ref<Cat> getCat(int id) const { return figureOf(id, cats); }
	Ref<Cat> getInavailableCat(int id) const { return figureOf(id, inactiveCats); }
	Ref<Cat> getCatFromAll(int id) const { return getCat(id) ? getCat(id) : getInavailableCat(id); }
	int totalCats() const { return static_cast<int>(cats.size() + inactiveCats.size()); }

	void UpdateNameplateVisibility(bool show);

	std::vector<Ref<Cat>> cats;         // of active heroes
	std::vector<Ref<Cat>> inactiveCats; // of heroes from storage

protected:
	// So many figures make a room look lived in.
	static constexpr int s_fullRoom = 10;

	void update() override;
	virtual void NewCatAdded(Ref<Cat> /*cat*/) {}

	void admit(Ref<Cat> cat, std::vector<Ref<Cat>>& list);
	// The heroes among these who are neither on a quest nor here already, each once.
	std::vector<int> absentAndFree(const std::vector<int>& catIds) const;

	std::vector<Ref<Label>> catNameTexts;

private:
	void keepNamesApart();
	static Ref<Cat> figureOf(int id, const std::vector<Ref<Cat>>& list);
	static void remove(int id, std::vector<Ref<Cat>>& list);

	bool lastNamePlateBool = false;

	FIELDS(Room)
};

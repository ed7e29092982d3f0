/*
 * Lays out cats in different clothes on a sheet and takes pictures of them, for the eye to judge,
 * as nothing is asserted. First come the parts of each kind one by one, then a page of random
 * outfits. Both share the cats vector: its size decides where next() puts a cat, and shoot() takes
 * the picture, destroys the cats and empties it, so that the next page starts at the top left.
 */
#include "avatar/PlayerCat.h"
#include "avatar/PlayerCatSpriteDatabase.h"
#include "engine/base/Random.h"
#include "engine/draw/Camera.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Image.h"
#include "tests/play/Play.h"
#include <gtest/gtest.h>
PLAY(AvatarSheet) {
	play.open("Game");
	play.wait(1);
	const auto& db = PlayerCatSpriteDatabase::instance();
	const auto canvas = Object::make("Sheet");
	canvas->add<Canvas>();
	const auto top = Object::make("Top", canvas);
	top->add<SortingGroup>()->setSortingLayer(SortingLayer::Dialogue);
	const auto image = top->add<Image>();
	image->setColor({0.72f, 0.86f, 0.8f, 1});
	top->setSize({3000, 3000});
	std::vector<Ref<PlayerCat>> cats;
	// Rows hold eight cats. For i = 9 the column is 1 and the row is 1, which gives x = -850 + 236
	// = -614 and y = 290 - 262 = 28. The index is taken before the new cat is added.
	const auto next = [&] {
		const int i = cats.size();
		const auto o = copy(Assets::find<Template>("Avatar")->object(), top);
		o->setLocalScale({56, 56, 1});
		o->setLocalPosition({-850.f + i % 8 * 236, 290.f - i / 8 * 262, 0});
		const auto cat = o->find<PlayerCat>();
		cat->m_sortingLayer = SortingLayer::Inherited;
		cat->m_overrideNormalLayer = RenderLayer::UI;
		cat->m_sortingGroup->setOrder(1);
		cats.push_back(cat);
		return cat;
	};
	int page = 0;
	const auto shoot = [&] { play.wait(0.3); play.picture(joined("sheet", page++)); for (auto c : cats) destroyNow(c->object()); cats.clear(); };
	for (int k = 0; k < 6; ++k) {
		std::string last;
		for (const auto& part : db.GetAllPartsOfType(CustomizePart(k))) {
			if (k == 2 && !part.stringID.starts_with("Plain_Black") ) continue;
			const std::string design = part.name.id;
			// Variants of one design are drawn once, provided they follow each other in the list.
			// Kind 1 is shown in full.
			if (k != 1 && design == last) continue;
			last = design;
			const auto cat = next();
			cat->setSavedCat();
			if (k != 2) cat->setBase(k % 2 ? "Plain_Gray" : "Plain_Orange");
			cat->setPart(part.stringID, CustomizePart(k));
			if (cats.size() == 32) shoot();
		}
	}
	// Takes the last page, which may hold fewer than 32 cats.
	shoot();
	while (cats.size() < 32) {
		const auto any = [](auto& l) { return l[Random::shared().range(0, (int)l.size())].stringID; };
		const int b = Random::shared().range(0, (int)db.bases.size());
		const auto cat = next();
		// Tails lie in groups of eight in the order of the bases, so base 3 chooses among entries
		// 24 to 31.
		cat->SetCatFromIds(any(db.faces), db.bases[b].stringID, cats.size() % 2 ? "item_empty" : any(db.itemGears), any(db.outfitGears), db.tails[b * 8 + Random::shared().range(0, 8)].stringID, any(db.weapons));
		cat->EarToggle(cats.size() % 3 == 0);
		// The size already includes this cat: 17 to 24, the third row, walk, and 25 to 32, the
		// fourth, run.
		if (cats.size() > 24) cat->setRunning(); else if (cats.size() > 16) cat->setWalking();
	}
	shoot();
}

/*
 * Goes through the alchemy formulas once, has the artist draw the reward image of each one that
 * shows a plush or an egg, makes each plush an avatar item too, and raises errors at the place of
 * the formula's own image or name.
 */
#include "pack/ToyBook.h"

#include "engine/assets/TextId.h"
#include "engine/base/Text.h"

#include <algorithm>

ToyBook::ToyBook(const Source& formulas, const HeroArtist& artist) {
	for (const Source& formula : formulas.entries()) {
		const Source image = formula.member("m_rewardImage");
		const std::string name = image.text(), toy = name.substr(0, name.find('-'));
		if (toy != "plush" && toy != "egg") continue;
		// "plush-lyra_common" gives the toy "plush", the pack "lyra_common", the hero "lyra" and
		// the look "common".
		const std::string packId = name.substr(toy.size() + 1);
		const std::string hero = packId.substr(0, packId.find('_')), look = packId.substr(hero.size() + 1);
		try {
			m_pictures.push_back({"art/alchemy/" + name, artist.toy(toy, hero, look), image.place()});
		} catch (const std::runtime_error& error) {
			image.fail(error.what());
		}
		if (toy == "plush") addAvatarItem(formula, packId);
	}
}

void ToyBook::addAvatarItem(const Source& formula, const std::string& packId) {
	const Source name = formula.member("m_name");
	if (!TextId::exists({"Alchemy", name.text()})) name.fail(joined("there is no text \"Alchemy/", name.text(), "\""));
	YAML::Node item;
	item["plush"] = formula.member("m_rewardImage").text();
	item["name"] = "Alchemy/" + name.text();
	item["unlockType"] = "Alchemy";
	item["unlockableID"] = packId;
	item["rarity"] = packId.ends_with("_epic") ? "Mythic" : packId.ends_with("_rare") ? "Rare" : "Common";
	// The look is left out: "lyra_common" and "lyra_rare" would both make "Plush-lyra", so the
	// second of them fails below.
	const std::string id = "Plush-" + packId.substr(0, packId.find('_'));
	if (std::ranges::count(m_avatarItems, id, &AvatarItems::value_type::first) > 0)
		name.fail(joined("another formula makes the item \"", id, "\" as well"));
	// The node is built here and has no line of its own, so it borrows that of the formula's name.
	m_avatarItems.emplace_back(id, Source(name.place().file, item, name.place().line));
}

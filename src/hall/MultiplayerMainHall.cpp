#include "hall/MultiplayerMainHall.h"

#include "engine/base/Unicode.h"
#include "engine/interface/Label.h"
#include "heroes/CatData.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/definitions/CatType.h"

LISTED(MultiplayerMainHall)

namespace {
constexpr std::size_t longestForeignName = 20;

std::string firstLetters(const std::string& text, std::size_t count) {
	return Unicode::encode(Unicode::decode(text).substr(0, count));
}

void showTagsAsTyped(Label& label) {
	TextStyle style = label.style();
	style.literal = true;
	label.setStyle(style);
}
} // namespace

void MultiplayerMainHall::AddCatFromString(const std::string& catType, const std::string& displayName,
                                           std::string outfitId) {
	constexpr std::string_view packPrefix = "CatSpritePack_";
	CatTypeDatabase& types = CatTypeDatabase::instance();
	if (!types.knows(catType)) return;
	for (auto at = outfitId.find(packPrefix); at != outfitId.npos; at = outfitId.find(packPrefix))
		outfitId.erase(at, packPrefix.size());

	CatData hero(*types.getCatType(catType), firstLetters(displayName, longestForeignName), outfitId);
	const Ref<Cat> cat = Cat::Instantiate(hero);
	cat->object()->setName("Cat " + hero.Name());
	showTagsAsTyped(*cat->catName);
	cat->catName->setEnabled(true);
	cats.push_back(cat);
	NewCatAdded(cat);
}

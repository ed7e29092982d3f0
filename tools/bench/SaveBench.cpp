// What it costs to save a large game, and to load it.

#include "bench/Comparison.h"
#include "core/Player.h"
#include "engine/assets/Assets.h"

#include <nlohmann/json.hpp>

void benchSaving() {
	// The bundle may be open already, and is then not opened again.
	if (!Assets::bundle("resources")) Assets::openBuiltIn();
	nlohmann::json heroes = nlohmann::json::array();
	for (int id = 0; id < 5000; ++id) {
		heroes.push_back({{"name", joined("Žofie ", id)}, {"id", id}, {"catTypeID", "knight_rare"}, {"_level", 12}});
	}
	Player::Load(joined(R"({"cats": {"catCollection": )", heroes.dump(), "}}"));
	// Takes the save that the game itself writes, not the short input above, so that both sides
	// handle the complete document, with whatever the game adds to it.
	const std::string document = Player::instance().getSave();
	compare(
	    joined("saving and loading a game of ", document.size() / 1000, " KB"),
	    [&] { Player::deserializePlayer(Player::instance().getSave()); },
	    "nlohmann-json reading and writing the document, without any records",
	    [&] { nlohmann::json::parse(document).dump(2); });
}

#include "devtools/CheatButtons.h"

#include "core/Player.h"
#include "frame/widgets/RowList.h"

void showCheats(RowList& list, const std::vector<Cheats::Cheat>& cheats) {
	const auto fill = [](Object& button, const Cheats::Cheat& cheat) {
		button.setName(cheat.name);
		button.findBelow<Label>()->setText(cheat.label);
	};
	list.show<Object>(cheats, fill, [](const Cheats::Cheat& cheat) {
		cheat.run();
		Player::Save(false);
	});
}

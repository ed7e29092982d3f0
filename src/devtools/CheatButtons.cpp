/*
 * Fills a list with one button per cheat. A press runs the cheat, then saves, then shows the
 * message, so a cheat that throws is neither saved nor announced by that press.
 */
#include "devtools/CheatButtons.h"

#include "core/Player.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "frame/widgets/RowList.h"

void tellAtOnce(const std::string& message) {
	GlobalErrorTooltipManager& tooltips = GlobalErrorTooltipManager::instance();
	tooltips.hideTooltip(); // an earlier message would swallow this one
	tooltips.showTooltip(message);
}

void showCheats(RowList& list, const std::vector<Cheats::Cheat>& cheats) {
	const auto fill = [](Object& button, const Cheats::Cheat& cheat) {
		button.setName(cheat.name);
		button.findBelow<Label>()->setText(cheat.label);
	};
	list.show<Object>(cheats, fill, [](const Cheats::Cheat& cheat) {
		cheat.run();
		Player::Save(false);
		tellAtOnce(cheat.label);
	});
}

/*
 * Refills the cheat panel's pages whenever it is shown, and handles what is typed into it: an id,
 * tried as a hero and only then as a quest, or an address whose text is offered to
 * Player::CreateNewSave.
 */
#include "devtools/DebugPanel.h"

#include "core/Player.h"
#include "devtools/CheatButtons.h"
#include "engine/application/HttpRequest.h"
#include "frame/menus/MenuTabManager.h"
#include "frame/widgets/RowList.h"

LISTED(DebugPanel)

namespace {
void tell(const std::string& message) {
	Log::info(message);
	tellAtOnce(message);
}
} // namespace

void DebugPanel::Show() {
	Window::Show();
	NumberField::showAll(*m_numbers, Cheats::numbers());
	showCheats(*m_gifts, Cheats::gifts());
	showCheats(*m_timers, Cheats::timers());
	showCheats(*m_products, Cheats::products());
	showCheats(*m_tools, Cheats::tools());
	// A negative current tab becomes page 0; otherwise the page that was open stays open.
	m_tabs->ShowTab(std::max(0, m_tabs->currentTab()));
}

void DebugPanel::AddCatType() {
	const std::string id = typefield->text();
	if (id.empty()) return;
	if (!Cheats::getCat(id) && !Cheats::getQuest(id)) return tell("There is no such hero or quest.");
	typefield->clear();
	tell(id + " has come.");
}

// The address is taken by value, so that the coroutine still owns it after the wait.
Task DebugPanel::fetchTextFile(std::string address) {
	if (address.empty()) co_return;
	HttpRequest request = HttpRequest::get(address);
	request.send();
	co_await until([&request] { return request.isDone(); });
	if (!request.succeeded()) {
		tell("Error .. " + request.error());
	} else if (!request.body().empty() && !Player::CreateNewSave(request.body())) {
		tell("That is no whole saved game.");
	}
}

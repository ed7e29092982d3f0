/*
 * Lists a roulette's bundles in two levels: the popup makes a row for each bundle, and each row
 * makes a picture for each of its rewards.
 */
#include "events/roulette/EventRouletteBundlePopup.h"

#include "core/texts/ReadXML.h"
#include "events/roulette/EventRouletteRewardImage.h"
#include "frame/widgets/RowList.h"

LISTED(EventRouletteBundleDisplay)
LISTED(EventRouletteBundlePopup)

// The pictures keep pointing at their prizes, so the rows are handed those of the settings and no copies.

void EventRouletteBundleDisplay::Setup(const EventRouletteSettings::Bundle& rewardBundle, int totalTickets) {
	// The bundle's share of all tickets: 5 of 200 is 0.025. Both are cast first, as whole numbers
	// would divide to 0. The total must not be zero.
	const float chance = static_cast<float>(rewardBundle.tickets) / static_cast<float>(totalTickets);
	m_descText->setText(ReadXML::getString(rewardBundle.xmlID));
	m_descText->setColor(EventRouletteSettings::instance().getColorFromChance(chance));
	m_images->show<EventRouletteRewardImage>(
	    std::views::iota(std::size_t(), rewardBundle.rewards.size()),
	    [&rewardBundle](EventRouletteRewardImage& image, std::size_t i) { image.Setup(rewardBundle.rewards[i]); });
}

void EventRouletteBundlePopup::Show(const EventRouletteSettings::BundleList& list) {
	Window::Show();
	m_displays->show<EventRouletteBundleDisplay>(std::views::iota(std::size_t(), list.bundles.size()),
	                                             [&list](EventRouletteBundleDisplay& row, std::size_t i) {
		                                             // Each row gets the total of the whole list, so that
		                                             // the colours compare across bundles.
		                                             row.Setup(list.bundles[i], list.GetTotalRewardBundleTickets());
	                                             });
}

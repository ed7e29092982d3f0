/*
 * Shows a list through a stock of rows that only grows: setPage limits the page, adds the rows
 * that it lacks, fills those in use and switches the others off. The pager leads back to setPage
 * through turnTo.
 */
#include "frame/widgets/RowList.h"

#include "engine/interface/Button.h"
#include "frame/menus/IndexButton.h"

#include <algorithm>

LISTED(RowList)

void RowList::clear() {
	// Without items the one page left uses no row, so all are switched off and m_fill isn't
	// called.
	m_count = 0;
	setPage(0);
}

// With 8 to a page, 17 items make (17 + 7) / 8 = 3 pages.
int RowList::pageCount() const { return m_pageSize > 0 ? std::max(1, (m_count + m_pageSize - 1) / m_pageSize) : 1; }

int RowList::rowsOnPage() const { return m_pageSize > 0 ? std::min(m_pageSize, m_count - firstOfPage()) : m_count; }

void RowList::setPage(int page) {
	// Comes before rowsOnPage is asked, as a shorter list may end before the old page.
	m_page = std::clamp(page, 0, pageCount() - 1);
	while (std::ssize(m_rows) < rowsOnPage()) addRow();
	for (int i = 0; i < std::ssize(m_rows); ++i) {
		const bool isUsed = i < rowsOnPage();
		m_rows[i]->setActive(isUsed);
		if (isUsed) m_fill(m_rows[i], firstOfPage() + i);
	}
	if (m_pager) m_pager->Setup(m_page, pageCount(), {this, &RowList::turnTo});
}

void RowList::addRow() {
	const int place = static_cast<int>(m_rows.size());
	const Ref<Object> row = m_rows.emplace_back(copy(m_row, object()));
	row->setName(joined(m_row->name(), place + 1));
	const Ref<Button> button = row->find<Button>();
	if (!button) return;
	// The listener is bound to the row's place, not to an item: with 8 to a page, place 2 on page
	// 1 stands for item 10.
	button->OnClick.add(this, [this, place] {
		const Action<int> pressed = m_pressed; // its listener may well show another list
		if (place < rowsOnPage()) pressed(firstOfPage() + place);
	});
}

void RowList::turnTo(int page) {
	setPage(page);
	OnPageTurned();
}

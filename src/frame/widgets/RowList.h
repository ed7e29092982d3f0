#pragma once

#include "engine/scene/Object.h"

#include <ranges>

class IndexButton;

// Shows a list as rows, cards or tiles below its object, whose layout places them: all at once, or a page at a time.
//
//	Cards: {GridLayout: {m_cell: [212, 304]}, RowList: {m_row: templates/CatCard, m_pageSize: 8, m_pager: Pager}}
//	m_cards->show<CatCard>(heroes, &CatCard::setCat, {this, &Icebox::CatClicked});
//
// Rows are made when they are first needed, are called "CatCard1", "CatCard2"... and serve again for the next list or
// page: filling one has to set all that may differ.
class RowList : public Component {
public:
	// `fill(Row&, item)` puts an item on the row's component of that class; Row may be Object as well. `pressed(item)`
	// hears of the Button at the top of a row. The list is copied. The page stays, as far as the list reaches.
	template<class Row, std::ranges::input_range List, class Fill>
	void show(List&& list, Fill fill, Action<std::ranges::range_value_t<List>> pressed = {});
	void clear();
	// The rows of this page, in their order.
	template<class Row> std::vector<Ref<Row>> rows() const;

	// Pages count from 0, and an empty list has one.
	int page() const { return m_page; }
	int pageSize() const { return m_pageSize; }
	int pageCount() const;
	void setPage(int page);
	// The player has turned the page, whose rows are filled by now.
	Event<> OnPageTurned;

private:
	template<class Row> static Ref<Row> partOf(Ref<Object> row);
	int firstOfPage() const { return m_page * m_pageSize; }
	int rowsOnPage() const;
	void addRow();
	void turnTo(int page);

	Ref<Object> m_row;        // the template of one
	int m_pageSize = 0;       // 0 for all at once
	Ref<IndexButton> m_pager; // may be unset

	std::vector<Ref<Object>> m_rows;
	int m_count = 0, m_page = 0;
	Action<Ref<Object>, int> m_fill; // both take an item's place in the whole list
	Action<int> m_pressed;

	FIELDS(RowList, m_row, m_pageSize, m_pager)
};

template<class Row, std::ranges::input_range List, class Fill>
void RowList::show(List&& list, Fill fill, Action<std::ranges::range_value_t<List>> pressed) {
	const auto items = std::make_shared<std::vector<std::ranges::range_value_t<List>>>();
	for (auto&& item : list) items->push_back(item);
	m_count = static_cast<int>(items->size());
	m_fill = [items, fill](Ref<Object> row, int index) { std::invoke(fill, *partOf<Row>(row), items->at(index)); };
	m_pressed = [items, pressed](int index) { pressed(items->at(index)); };
	setPage(m_page);
}

template<class Row> std::vector<Ref<Row>> RowList::rows() const {
	std::vector<Ref<Row>> rows;
	for (int i = 0; i < rowsOnPage(); ++i) rows.push_back(partOf<Row>(m_rows.at(i)));
	return rows;
}

template<class Row> Ref<Row> RowList::partOf(Ref<Object> row) {
	if constexpr (std::same_as<Row, Object>) {
		return row;
	} else {
		return row->findBelow<Row>();
	}
}

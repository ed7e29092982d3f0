#pragma once

#include "engine/draw/Layers.h"
#include "engine/draw/Visual.h"

// Makes a figure of many parts count as one thing among the others.
class SortingGroup : public Visual {
public:
	void setSortingLayer(SortingLayer layer) { m_sortingLayer = layer; }
	int order() const { return m_order; }
	void setOrder(int order) { m_order = order; }

	void surround(Surroundings& surroundings) override;

private:
	SortingLayer m_sortingLayer = SortingLayer::Inherited;
	int m_order = 0;

	FIELDS(SortingGroup, m_sortingLayer, m_order)
	OPERATIONS(SortingGroup, setOrder)
};

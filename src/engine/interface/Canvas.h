#pragma once

#include "engine/draw/Layers.h"
#include "engine/draw/Visual.h"

// The sheet on which a part of the interface lies. The outermost one fills the camera's view: 1920 by 1080 units, and
// wider or higher in a window of another shape. Those below it, and those that stand in the world, keep
// their place and only say how they are sorted.
class Canvas : public Visual {
public:
	bool needsRect() const override { return true; }

	bool isInWorld() const { return m_isInWorld; }
	SortingLayer sortingLayer() const { return m_sortingLayer; }
	void setSortingLayer(SortingLayer layer) { m_sortingLayer = layer; }
	int order() const { return m_order; }
	void setOrder(int order) { m_order = order; }

	void surround(Surroundings& surroundings) override;

private:
	void created() override { fillView(); }
	void enabled() override { fillView(); }
	void lateUpdate() override { fillView(); }
	void fillView();

	bool m_isInWorld = false;
	SortingLayer m_sortingLayer = SortingLayer::Inherited;
	int m_order = 0;

	FIELDS(Canvas, m_isInWorld, m_sortingLayer, m_order)
	OPERATIONS(Canvas, setOrder)
};

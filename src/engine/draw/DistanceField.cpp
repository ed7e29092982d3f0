/*
 * Measures distances to a shape's edge by way of two fields of squared distances, one to the
 * nearest covered pixel and one to the nearest uncovered. spread lowers each field along its
 * columns, then its rows, and the roots are subtracted. Squares are kept until the end because
 * they add up over the two directions.
 */
#include "engine/draw/DistanceField.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr float farAway = 1e10f;

// Lowers each value along a line to the least of (distance to another place)^2 + the value there: the lower
// outline of one parabola for each place.
class Line {
public:
	explicit Line(int longest) : m_values(longest), m_places(longest), m_starts(longest + 1) {}

	void lower(float* line, int count, int step) {
		int last = 0;
		m_places[0] = 0;
		m_starts[0] = -farAway;
		m_starts[1] = farAway;
		// Copied first, because the line is overwritten while the values are still needed.
		for (int i = 0; i < count; ++i) m_values[i] = line[i * step];
		for (int i = 1; i < count; ++i) {
			// A parabola that would take over no later than the one before it hides that one,
			// which is dropped. The first start lies below any crossing, so one always remains.
			float start = crossing(m_places[last], i);
			while (start <= m_starts[last]) start = crossing(m_places[--last], i);
			m_places[++last] = i;
			m_starts[last] = start;
			m_starts[last + 1] = farAway;
		}
		for (int i = 0, parabola = 0; i < count; ++i) {
			while (m_starts[parabola + 1] < static_cast<float>(i)) ++parabola;
			const auto distance = static_cast<float>(i - m_places[parabola]);
			line[i * step] = distance * distance + m_values[m_places[parabola]];
		}
	}

private:
	// Where two parabolas meet: with value 0 at place 0 and 4 at place 4, (20 - 0) / 8 = 2.5.
	// Doubles keep small squares that a float would lose beside 1e10.
	float crossing(int a, int b) const {
		const double heightA = m_values[a] + double(a) * a, heightB = m_values[b] + double(b) * b;
		return static_cast<float>((heightB - heightA) / (2.0 * (b - a)));
	}

	std::vector<float> m_values;
	std::vector<int> m_places;
	std::vector<float> m_starts;
};

void spread(std::vector<float>& squares, int width, int height) {
	Line line(std::max(width, height));
	for (int x = 0; x < width; ++x) line.lower(&squares[x], height, width);
	for (int y = 0; y < height; ++y) line.lower(&squares[static_cast<std::size_t>(y) * width], width, 1);
}
} // namespace

std::vector<float> distanceField(const std::vector<float>& cover, int width, int height) {
	std::vector<float> outside(cover.size()), inside(cover.size());
	for (std::size_t i = 0; i < cover.size(); ++i) {
		// A pixel covered in part says where within it the edge lies.
		const float toEdge = 0.5f - cover[i];
		// A cover of 0.25 ends as a distance of 0.25, one of 0.75 as -0.25.
		outside[i] = cover[i] <= 0 ? farAway : toEdge > 0 ? toEdge * toEdge : 0;
		inside[i] = cover[i] >= 1 ? farAway : toEdge < 0 ? toEdge * toEdge : 0;
	}
	spread(outside, width, height);
	spread(inside, width, height);
	std::vector<float> distances(cover.size());
	for (std::size_t i = 0; i < cover.size(); ++i) distances[i] = std::sqrt(outside[i]) - std::sqrt(inside[i]);
	return distances;
}

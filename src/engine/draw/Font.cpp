/*
 * Finds the installed typefaces, measures their letters and draws them as distance fields. The
 * constructor opens each face twice, at 64 pixels for pictures and at 512 for finer widths. glyph
 * picks a face and caches the measures, kerning caches what a pair comes closer, and spot draws a
 * picture only when the atlas can't use the one it had. Measures are divided by the pixel size
 * they were taken at and multiplied by the face's scale, so they hold for any font size.
 */
#include "engine/draw/Font.h"

#include "engine/base/HomeFolder.h"
#include "engine/base/Log.h"
#include "engine/base/Unicode.h"
#include "engine/draw/DistanceField.h"

#include <SDL_ttf.h>

#include <array>
#include <filesystem>
#include <map>

namespace {
struct Source {
	// The file name to look for, and the package that the warning names when it can't be opened.
	const char *file, *package;
	float scale, growth; // to look as large and as bold as the first
};
// In the order in which they are asked for a letter.
constexpr std::array sources{
    Source{"Quicksand-Bold.ttf", "fonts-quicksand", 1, 0},
    Source{"Manrope-Medium.ttf", "fonts-manrope", 0.95f, 0.016f},
    Source{"wqy-zenhei.ttc", "fonts-wqy-zenhei", 1, 0.016f},
    Source{"MTLmr3m.ttf", "fonts-motoya-l-maruberi", 1, 0.016f},
    Source{"DejaVuSans-Bold.ttf", "fonts-dejavu-core", 0.92f, 0},
};
// An index into sources, so it has to follow when their order changes.
constexpr std::size_t japaneseFace = 3;
constexpr char32_t eastAsian = 0x2E80; // and all that follow

// Pixels that a letter's picture has for each font size, and around the letter.
constexpr int pictureSize = 64;
constexpr int rulerSize = 512;
// 0.17 * 64 = 10.88 becomes 11, so that the full reach fits around the letter.
constexpr int margin = static_cast<int>(Font::reach * pictureSize) + 1;

// The first file of a name wins, so earlier folders go before later ones. A folder that is missing
// gives an end iterator and is passed over.
std::map<std::string, std::filesystem::path> installedFonts() {
	const std::filesystem::path folders[]{"/usr/share/fonts", "/usr/local/share/fonts",
	                                      homeFolder() / ".local/share/fonts", homeFolder() / ".fonts"};
	std::map<std::string, std::filesystem::path> found;
	for (const auto& folder : folders) {
		std::error_code ignored;
		constexpr auto options = std::filesystem::directory_options::skip_permission_denied;
		for (std::filesystem::recursive_directory_iterator file(folder, options, ignored), end; file != end;
		     file.increment(ignored))
			found.emplace(file->path().filename(), file->path());
	}
	return found;
}

// The upper half tells apart two uses of a character: the japanese flag for glyphs, the left
// letter for kernings.
std::uint64_t key(int face, char32_t character) { return std::uint64_t(face) << 32 | character; }
} // namespace

struct Font::Face {
	TTF_Font* font = nullptr;
	TTF_Font* ruler = nullptr; // the same, larger: the library measures in whole pixels
	float scale = 1, growth = 0;
};

Font& Font::instance() {
	static Font font;
	return font;
}

Font::Font() {
	TTF_Init();
	const auto installed = installedFonts();
	std::string missing;
	for (const Source& source : sources) {
		const auto file = installed.find(source.file);
		const auto open = [&](int size) {
			TTF_Font* font = file != installed.end() ? TTF_OpenFont(file->second.c_str(), size) : nullptr;
			if (font) TTF_SetFontHinting(font, TTF_HINTING_NONE);
			return font;
		};
		// Added even when the file is missing, so that the indices keep matching sources.
		m_faces.push_back({open(pictureSize), open(rulerSize), source.scale, source.growth});
		if (!m_faces.back().font) missing += joined(" ", source.package);
	}
	if (!missing.empty()) Log::warning("Some letters can't be shown. Install the packages", missing, ".");
}

// The fonts have to be closed before the library is shut down.
Font::~Font() {
	for (const Face& face : m_faces) {
		if (face.font) TTF_CloseFont(face.font);
		if (face.ruler) TTF_CloseFont(face.ruler);
	}
	TTF_Quit();
}

int Font::faceFor(char32_t character, bool japanese) const {
	const auto has = [&](std::size_t face) {
		return m_faces[face].font && TTF_GlyphIsProvided32(m_faces[face].font, character);
	};
	// Latin letters and digits lie below the limit, so in a Japanese text they keep the first face
	// that has them.
	if (japanese && character >= eastAsian && has(japaneseFace)) return japaneseFace;
	for (std::size_t face = 0; face < m_faces.size(); ++face)
		if (has(face)) return static_cast<int>(face);
	return -1;
}

Font::Glyph& Font::glyph(char32_t character, bool japanese) {
	const std::uint64_t known = key(japanese, character);
	if (const auto found = m_glyphs.find(known); found != m_glyphs.end()) return found->second;

	const int face = faceFor(character, japanese);
	// A character that no face has gets a copy of the glyph for Unicode::unreadable. That one goes
	// on with face -1 and no advance if it is lacking too, which ends the recursion.
	if (face < 0 && character != Unicode::unreadable) return m_glyphs[known] = glyph(Unicode::unreadable);
	Glyph glyph{face, character};
	if (face >= 0) {
		int left = 0, right = 0, bottom = 0, top = 0, advance = 0;
		TTF_GlyphMetrics32(m_faces[face].ruler, character, nullptr, nullptr, nullptr, nullptr, &advance);
		TTF_GlyphMetrics32(m_faces[face].font, character, &left, &right, &bottom, &top, nullptr);
		const float unit = m_faces[face].scale / pictureSize;
		// An advance of 300 at 512 pixels is 0.586 of the font size at scale 1.
		glyph.advance = static_cast<float>(advance) * m_faces[face].scale / rulerSize;
		glyph.growth = m_faces[face].growth;
		// A letter from 4 to 40 across gets a picture of 36 + 22 = 58 pixels, 58 / 64 = 0.906 at
		// scale 1. A blank such as the space gets no area here.
		if (right > left && top > bottom)
			glyph.area = {(left - margin) * unit, (bottom - margin) * unit, (right - left + 2 * margin) * unit,
			              (top - bottom + 2 * margin) * unit};
	}
	// References into an unordered_map outlast its growth, so a caller can keep one glyph while
	// asking for the next.
	return m_glyphs[known] = glyph;
}

float Font::kerning(const Glyph& left, const Glyph& right) {
	if (left.face != right.face || left.face < 0) return 0;
	if (left.character == ' ' || right.character == ' ') return 0; // all words and thousands stand equally far apart
	const auto [place, isNew] = m_kernings.try_emplace(key(static_cast<int>(left.character), right.character), 0.0f);
	if (!isNew) return place->second;
	// The library tells kerning only through the width of a whole text.
	int width = 0;
	const char32_t pair[] = {left.character, right.character};
	TTF_SizeUTF8(m_faces[left.face].ruler, Unicode::encode({pair, 2}).c_str(), &width, nullptr);
	const float closer =
	    static_cast<float>(width) * m_faces[left.face].scale / rulerSize - left.advance - right.advance;
	// A pair 600 wide with advances of 320 each, at scale 1, gives (600 - 640) / 512 = -0.078. A
	// pair that measures wider than its advances gives 0.
	return place->second = std::min(closer, 0.0f);
}

const Spot& Font::spot(Atlas& atlas, Glyph& glyph) {
	if (glyph.area.width > 0 && !atlas.use(glyph.spot)) glyph.spot = atlas.add(draw(glyph));
	return glyph.spot;
}

Picture Font::draw(const Glyph& glyph) const {
	const float unit = m_faces[glyph.face].scale / pictureSize;
	Picture picture(static_cast<int>(std::lround(glyph.area.width / unit)),
	                static_cast<int>(std::lround(glyph.area.height / unit)));
	SDL_Surface* letter = TTF_RenderGlyph32_Blended(m_faces[glyph.face].font, glyph.character, {255, 255, 255, 255});
	if (!letter) return picture;
	// A pixel has 32 bits with the alpha in the top 8, while pitch counts bytes.
	const auto cover = [letter](int x, int y) {
		return reinterpret_cast<const std::uint32_t*>(static_cast<const char*>(letter->pixels) +
		                                              y * letter->pitch)[x] >>
		       24;
	};
	// The library leaves room around the letter; what counts is where its ink starts.
	int left = letter->w, top = letter->h;
	// Without any ink, left and top stay at the letter's far sides and nothing is copied below.
	for (int y = 0; y < letter->h; ++y) {
		for (int x = 0; x < letter->w; ++x) {
			if (!cover(x, y)) continue;
			left = std::min(left, x);
			top = std::min(top, y);
		}
	}
	std::vector<float> covers(static_cast<std::size_t>(picture.width()) * picture.height());
	// The leftmost and topmost ink land at margin, and the limits keep the rest inside the
	// picture.
	for (int y = top; y < std::min(letter->h, top + picture.height() - margin); ++y)
		for (int x = left; x < std::min(letter->w, left + picture.width() - margin); ++x)
			covers[static_cast<std::size_t>(y - top + margin) * picture.width() + x - left + margin] =
			    cover(x, y) / 255.0f;
	SDL_FreeSurface(letter);

	const std::vector<float> distances = distanceField(covers, picture.width(), picture.height());
	for (std::size_t i = 0; i < distances.size(); ++i) {
		// The edge itself becomes 0.5, stored as 128; 10.88 pixels inside gives 255, and as far
		// outside gives 0.
		const float nearness = 0.5f - distances[i] / (2 * reach * pictureSize);
		picture.pixels()[i] = {255, 255, 255, static_cast<std::uint8_t>(std::lround(clamp01(nearness) * 255))};
	}
	return picture;
}

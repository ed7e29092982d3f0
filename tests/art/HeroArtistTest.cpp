/*
 * Draws a hero from a small made-up set of files and checks the resulting sprites. Each test
 * passes its own pieces and look to draw, which writes the cat, the pieces and the YAML into a
 * scratch folder and has HeroArtist read them from there. Layer order, cropping, pivots and error
 * messages are then compared.
 */
#include "art/HeroArtist.h"

#include "engine/base/Files.h"
#include "tests/ScratchFolder.h"

#include <algorithm>
#include <gtest/gtest.h>

namespace {

// A cat whose every limb is a square of its coat, 100 wide.
std::string cat() {
	// The comment holds a group that is never closed, so a reader that looked inside comments
	// would stumble over it.
	std::string svg = "<svg><!-- <g> -->";
	for (const char* limb : {"tail", "sittingTail", "Backleg_Back", "BackLeg_Front", "body", "sittingBody", "earBack",
	                         "FrontLeg_Back", "FrontLeg_Front", "earFront", "head", "whiskers", "eyes", "mouth"})
		svg += "<g id=\"" + std::string(limb) +
		       "\" joint=\"25 -10\"><path d=\"M0 0 H100 V-100 L0 -100 Z\" fill=\"coat\"/></g>";
	return svg + "</svg>";
}

class HeroArtistTest : public testing::Test {
protected:
	// The colours argument overrides the shared ones for this hero alone; without it the coat is
	// grey, cloth red and lines black.
	HeroLook draw(const std::string& pieces, const std::string& look, const std::string& colours = "") {
		Files::write(m_folder / "cat.svg", cat());
		Files::write(m_folder / "pieces.svg", "<svg>" + pieces + "</svg>");
		Files::write(m_folder / "heroes.yaml", "colours: {line: '#000000', coat: '#808080', cloth: '#ff0000'}\n"
		                                       "faces: {default: [eyes, mouth]}\n"
		                                       "heroes: {bram: {colours: {" +
		                                           colours + "}, looks: {common: " + look + "}}}\n");
		return HeroArtist(m_folder.path()).looks("bram").at(0);
	}

	static const HeroSprite& sprite(const HeroLook& look, std::string_view name) {
		// The name must be among the look's sprites. The result refers into the look, which has to
		// outlive it.
		return *std::ranges::find(look.sprites, name, &HeroSprite::name);
	}

	std::string mistake(const std::string& pieces, const std::string& look) {
		try {
			draw(pieces, look);
		} catch (const std::runtime_error& error) {
			return error.what();
		}
		// Contains none of the expected messages, so a case that raises no error fails.
		return "none";
	}

	ScratchFolder m_folder;
};

TEST_F(HeroArtistTest, PaintStaysUnderTheOutlineAndClothesLieOverIt) {
	// The look maps cloth to coat and the hero's coat is blue, so coat and scarf are both #0000ff:
	// the first match is the coat and the last one the scarf.
	const HeroLook look = draw("<g id=\"stripe\" paint=\"head\"><rect width=\"9\" height=\"9\" fill=\"#111111\"/></g>"
	                           "<g id=\"scarf\" on=\"head\"><rect width=\"9\" height=\"9\" fill=\"cloth\"/></g>",
	                           "{wear: [scarf, stripe], colours: {cloth: coat}}", "coat: '#0000ff'");
	const std::string svg = sprite(look, "head").svg;
	const auto coat = svg.find("#0000ff"), stripe = svg.find("#111111"), outline = svg.find("#000000"),
	           scarf = svg.rfind("#0000ff");
	EXPECT_LT(coat, stripe);
	EXPECT_LT(stripe, outline);
	EXPECT_LT(outline, scarf);
	// npos is greater than any position, so the comparison before would pass even if the colour
	// were missing.
	EXPECT_NE(scarf, svg.npos);
}

TEST_F(HeroArtistTest, SpritesAreTightAndTurnAboutTheJointOfTheirLimb) {
	const HeroLook look = draw("<g id=\"hat\" on=\"head\" order=\"22\">"
	                           "<path d=\"M0 0 C0 -40 50 -40 50 0 Z\" fill=\"cloth\"/></g>",
	                           "{wear: [hat]}");
	const HeroSprite& hat = sprite(look, "hat-head");
	// The control points lie at -40, but the curve itself only reaches 3/4 of that, -30. A box
	// round the control points would be 40 high.
	EXPECT_NE(hat.svg.find("viewBox=\"0 -30 50 30\""), hat.svg.npos) << hat.svg;
	EXPECT_FLOAT_EQ(hat.pivotX, 0.5f);
	// The joint at 25 -10 is halfway across the 50 wide box and 10 above its lower edge, of 30:
	// the pivot counts from the bottom.
	EXPECT_FLOAT_EQ(hat.pivotY, 1 / 3.0f);
	ASSERT_EQ(look.gear.size(), 1u);
	EXPECT_EQ(look.gear[0].limb, "head");
	EXPECT_EQ(look.gear[0].order, 22);
}

TEST_F(HeroArtistTest, MistakesSayWhereTheyAre) {
	const std::string hat = "<g id=\"hat\" on=\"head\">";
	// The first three come up while the look is drawn and name it. The last names the file, and
	// comes up even though the look wears nothing.
	const struct {
		std::string pieces, look;
		const char* message;
	} cases[] = {
	    {"", "{wear: [hat]}", "bram_common: nothing is named \"hat\""},
	    {hat + "<circle r=\"9\" fill=\"puce\"/></g>", "{wear: [hat]}", "bram_common: there is no colour \"puce\""},
	    {hat + "<path d=\"M0 0 q1 1 2 2\" fill=\"coat\"/></g>", "{wear: [hat]}",
	     "bram_common: a path has the command 'q'"},
	    {hat + "<text/></g>", "{wear: []}", "pieces.svg: <text> does not belong here"},
	};
	for (const auto& test : cases)
		EXPECT_NE(mistake(test.pieces, test.look).find(test.message), std::string::npos)
		    << mistake(test.pieces, test.look);
}

} // namespace

/*
 * Turns the cast's table into a DialogSpeaker record for each speaker, along with the pictures and
 * equipment templates that these records name by path. The constructor has the artist draw each
 * speaker, and addLook lays out body, heads and equipment from the drawn extents.
 */
#include "pack/CastBook.h"

#include "engine/base/Text.h"
#include "story/dialog/DialogSpeaker.h"

namespace {
std::vector<float> sizeOf(const Extent& extent) { return {extent.right - extent.left, extent.bottom - extent.top}; }

// Where a part's pivot lies, with y upwards as in templates.
std::vector<float> pivotPlaceOf(const SpeakerLook::Part& part) {
	const std::vector<float> size = sizeOf(part.extent);
	// Extents count y downwards and pivotY goes up from the bottom edge, hence the changed sign.
	// An extent from 10 to 30 across and 5 to 45 down, with pivot 0.5 and 0.25, gives x = 10 + 10
	// = 20 and y = -45 + 10 = -35.
	return {part.extent.left + part.sprite.pivotX * size[0], -part.extent.bottom + part.sprite.pivotY * size[1]};
}
} // namespace

CastBook::CastBook(const Source& table, const SpeakerArtist& artist) {
	for (const auto& [name, key, lines] : table.member("cast").members()) {
		const auto speaker = enumValue<CutsceneLine::CutsceneSpeaker>(name);
		if (!speaker) key.fail(joined("CutsceneLine.h knows no speaker \"", name, "\""));
		// A speaker whose entry isn't a map is not drawn, but still gets a record, with these
		// empty fields.
		YAML::Node fields(YAML::NodeType::Map);
		try {
			if (lines.isMap()) fields = addLook(name, lines, artist.draw(lines.node(), table.member("faces").node()));
		} catch (const std::runtime_error& error) {
			key.fail(error.what());
		}
		m_records.push_back({"DialogSpeaker",
		                     "art/story/" + DialogSpeaker::assetName(*speaker),
		                     {key.place().file, fields},
		                     key.place()});
	}
}

YAML::Node CastBook::addLook(const std::string& speaker, const Source& lines, const SpeakerLook& look) {
	YAML::Node fields;
	fields["m_title"] = "Cutscene/speaker_" + speaker;
	fields["bodySprite"] = addPicture(speaker, lines, look.body);
	fields["bodySize"] = sizeOf(look.body.extent);
	fields["bodyPosition"] = pivotPlaceOf(look.body);
	// The first head sets size and place for the whole list of expressions, so a look needs at
	// least one head.
	fields["headSize"] = sizeOf(look.heads.front().extent);
	fields["headPosition"] = pivotPlaceOf(look.heads.front());
	for (const SpeakerLook::Part& head : look.heads) {
		fields["headExpressions"].push_back(std::map<std::string, std::string>{
		    {"expression", head.sprite.name}, {"headSprite", addPicture(speaker, lines, head)}});
	}
	// The field is left out for a speaker who holds nothing.
	if (look.equipment) fields["speakerEquipment"].push_back(addEquipment(speaker, lines, *look.equipment));
	return fields;
}

std::string CastBook::addEquipment(const std::string& speaker, const Source& lines, const SpeakerLook::Part& paw) {
	YAML::Node object;
	object["use"] = "SpeakerEquipment";
	object["id"] = lines.member("equipment").text();
	object["at"] = pivotPlaceOf(paw);
	object["Paw"]["size"] = sizeOf(paw.extent);
	object["Paw"]["pivot"] = std::vector{paw.sprite.pivotX, paw.sprite.pivotY};
	object["Paw"]["Image"]["m_sprite"] = addPicture(speaker, lines, paw);
	// The path has only the speaker in it, which leaves room for one piece of equipment each.
	const std::string path = joined("art/story/", speaker, "-equipment");
	m_gear.emplace_back(path, Source(lines.place().file, object));
	return path;
}

std::string CastBook::addPicture(const std::string& speaker, const Source& lines, const SpeakerLook::Part& part) {
	const std::string path = joined("art/story/", speaker, "-", part.sprite.name);
	m_pictures.push_back({path, part.sprite, lines.place()});
	return path;
}

/*
 * Draws a speaker by filling two images from its asset and copying its equipment under the
 * portrait's object. The derived portraits load the asset in a task and pass it to show when it
 * arrives, so until then they keep what they had.
 */
#include "story/dialog/SpeakerPortrait.h"

LISTED(DialogSpeakerEquipment)
LISTED(SpeakerPortrait)
LISTED(DialogSpeakerImage)
LISTED(LoadSpeakerImage)

namespace {
void place(Image& image, Ref<Sprite> sprite, Vec2 position, Vec2 size) {
	// A part without a sprite is hidden, not drawn as an empty image.
	image.object()->setActive(bool(sprite));
	image.setSprite(sprite);
	image.object()->setAnchoredPosition(position);
	image.object()->setSizeDelta(size);
}
} // namespace

void SpeakerPortrait::show(Ref<DialogSpeaker> speaker, CutsceneLine::SpeakerExpression expression) {
	if (speaker) {
		place(*m_head, speaker->GetExpression(expression), speaker->headPosition, speaker->headSize);
		place(*m_body, speaker->bodySprite, speaker->bodyPosition, speaker->bodySize);
	} else {
		m_head->object()->setActive(false);
		m_body->object()->setActive(false);
	}
	// The exchange stores the new speaker before equip reads it. A change of expression alone
	// leaves the copies as they are; an empty speaker has them destroyed.
	if (std::exchange(m_shown, speaker) != speaker) equip();
}

void SpeakerPortrait::equip() {
	for (const Ref<DialogSpeakerEquipment>& piece : std::exchange(m_equipment, {})) destroy(piece->object());
	if (!m_shown) return;
	for (const Ref<Template>& piece : m_shown->speakerEquipment)
		m_equipment.push_back(copy(piece->object(), object())->find<DialogSpeakerEquipment>());
	// Fresh copies come with their own colours, so they take over the body's present one, which
	// may be dimmed.
	SetColor(color());
}

void SpeakerPortrait::SetColor(Color color) {
	m_head->setColor(color);
	m_body->setColor(color);
	for (const Ref<DialogSpeakerEquipment>& piece : m_equipment) {
		for (const Ref<Image>& image : piece->m_images) image->setColor(color);
	}
}

Ref<DialogSpeakerEquipment> SpeakerPortrait::equipment(const std::string& id) const {
	// If two pieces share an id, the earlier one is found.
	const auto found = std::ranges::find_if(m_equipment, [&](const auto& piece) { return piece->m_id == id; });
	return found != m_equipment.end() ? *found : Ref<DialogSpeakerEquipment>();
}

void DialogSpeakerImage::LoadSpeaker(const std::string& assetName) {
	start(DialogSpeaker::load(assetName, {this, &DialogSpeakerImage::SpeakerLoadedCallback}));
}

void DialogSpeakerImage::started() {
	if (m_loadAtStartUp) LoadSpeaker(DialogSpeaker::assetName(m_speaker));
}

void LoadSpeakerImage::created() { start(DialogSpeaker::load(m_speakerId, {this, &LoadSpeakerImage::showFirstHead})); }

// No head has the expression SIZE, so the first one stands in.
void LoadSpeakerImage::showFirstHead(Ref<DialogSpeaker> speaker) {
	show(speaker, CutsceneLine::SpeakerExpression::SIZE);
}

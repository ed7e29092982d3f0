#pragma once

#include "avatar/editor/AvatarEditor.h"
#include "core/ZevUtil.h"
#include "engine/interface/Button.h"
#include "engine/interface/Toggle.h"

#include <set>

class CaptureScreenshot;
class ErrorTooltip;
class LoadPicture;
class ParticleSystem;
class PlayerCatBuyButton;

// The editor of the avatar. Everything that is offered can be tried on, but a look is only saved when the player owns
// all of its parts and has claimed the new ones.
class CustomizePlayerCat : public AvatarEditor {
public:
	// A look was saved. Missions and statistics count it by the action's name.
	static inline Event<std::string> OnCustomizeCat;

	// Choosing. An id that isn't offered changes nothing.
	void findAndSelectPart(const std::string& id, CustomizePart kind);
	void selectRandomParts();
	// Whether chance leaves the selected kind alone.
	void LockRandomizePart(bool isKept);
	void RevertToSavedCat();
	void EarToggle();
	// What the selected weapon does in battle.
	void showUltimate();
	void changeName() { setName(typedName()); }

	// Coming by the selected part.
	void claimButton();
	void buyPart();

	void confirmCat();
	void screenShotGuildLeader();
	// A look that wasn't confirmed is dropped.
	void exitScene();

private:
	void started() override;
	void forgetNeedlessClaims();

	void refresh() override;
	void showRow(CustomizePart kind);
	void showColorMarks();
	void showArrowPrompts();
	void showOffer();
	void UpdateEarToggle();

	// The ids of the new parts that are found under a kind.
	std::set<std::string> newParts(CustomizePart kind) const;
	bool blocksConfirm(CustomizePart kind) const;
	bool hasErrors() const;
	void drawCoat();
	void tell(const std::string& textId, const char* colorName);
	Task sitFor(Ref<CaptureScreenshot> capture, ScreenShotType kind);
	void ProfilePicSavedCallback(bool saved);
	void showScreenshotCallback(bool saved);

	Ref<Button> m_confirmButton, m_claimButton, m_earToggleButton, m_ultimateButton;
	Ref<PlayerCatBuyButton> m_partBuyButton;
	Ref<Toggle> m_randomizePartLock;
	Ref<Image> m_earIcon;
	Ref<Sprite> m_earIconUp, m_earIconDown;
	Ref<ParticleSystem> m_brokenLock;
	Ref<Sound> m_claimSound;
	Ref<ErrorTooltip> m_errorTooltip;
	Ref<CaptureScreenshot> m_profileCapture, m_shareCapture;
	Ref<LoadPicture> m_profilePicture;

	std::set<CustomizePart> m_lockedParts; // kinds that chance leaves alone

	FIELDS(CustomizePlayerCat, m_confirmButton, m_claimButton, m_earToggleButton, m_ultimateButton, m_partBuyButton,
	       m_randomizePartLock, m_earIcon, m_earIconUp, m_earIconDown, m_brokenLock, m_claimSound, m_errorTooltip,
	       m_profileCapture, m_shareCapture, m_profilePicture)
	OPERATIONS(CustomizePlayerCat, selectRandomParts, LockRandomizePart, RevertToSavedCat, EarToggle, changeName,
	           showUltimate, claimButton, buyPart, confirmCat, screenShotGuildLeader, exitScene)
};

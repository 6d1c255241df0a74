#pragma once

#include "engine/scene/Component.h"
#include "hud/objectives/ObjectiveColours.h"
#include "net/protocol/RoomEnumerations.h"
#include "ui/events/UIEvents.h"

class Animator;
class Label;

/// Tells in words and colours where one fuel cell stands, from its container to the generator.
class PropIndicatorUIItem : public Component
{
public:
    Ref<PropBase> Prop;
    FuelRodEventType FuelRodState{}; ///< None in the container, Extracted until it is Dropped or Deposited

    /// Takes a prop that nobody has touched yet.
    void Setup(Ref<PropBase> prop);

    /// Shows a new state of the container, or what has happened to its rod.
    void UpdateState(FuelContainerState state, int32_t millisecondsLeft);
    void UpdateState(const FuelRodEvent& event);

    /// Takes the colours of a type.
    void SetColor(ObjectiveMarkerType type) const { m_Colours.Show(type); }

    /// Catches the player's eye.
    void Flash() const;

    DESCRIBE_AFTER(Component, PropIndicatorUIItem, m_IndicatorText, m_Colours, m_Animator, m_ExtractingText,
                   m_ExtractionStoppedText, m_ExtractedText, m_IncompleteText, m_ConnectedText, m_DisconnectedText,
                   m_CompletedText)

private:
    void OnUpdate() override;

    /// Takes a look, which ends any countdown.
    void Show(const std::string& key, ObjectiveMarkerType type);
    void ShowCountdown();

    Ref<Label> m_IndicatorText;
    ObjectiveColours m_Colours;
    Ref<Animator> m_Animator;

    // The keys of the words for each state.
    std::string m_ExtractingText;
    std::string m_ExtractionStoppedText;
    std::string m_ExtractedText;
    std::string m_IncompleteText;
    std::string m_ConnectedText;
    std::string m_DisconnectedText;
    std::string m_CompletedText;

    std::optional<double> m_ExtractedAt; ///< in game time, which also passes while the HUD is hidden
};

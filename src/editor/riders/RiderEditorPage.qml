import QtQuick
import Dossard

/// A rider, with all that can be changed about him. A phone shows the same cards one after the other.
Page {
    id: page

    required property EditorControl screen
    readonly property RiderEditor rider: screen.rider

    title: Words.of("txtRider")
    canGoBack: false
    tabs: Theme.isSmall ? ["txtPerson", "txtAbilities", "txtCharacter"].map(key => Words.of(key)) : []
    tab: rider.tab
    onTabPicked: index => rider.tab = index
    tools: FormButtons {
        canSave: page.rider.canSave
        reason: Words.of("txtPersonNameRule")
        onDiscarded: page.rider.DiscardRider()
        onSaved: page.rider.SaveRider()
    }

    component Name: Column {
        id: line
        property string label
        property NameField field
        spacing: 4
        FieldLabel { width: parent.width; text: line.label; isWrong: line.field.isWrong; rule: isWrong && Theme.isSmall ? Words.of("txtPersonNameRule") : "" }       // else `Save` says it
        TextInputBox { width: parent.width; height: 44; spoken: line.label; isWrong: line.field.isWrong; control: line.field.input; longest: line.field.longest }
    }

    // Who he is
    Item {
        id: person
        visible: !Theme.isSmall || page.tab === 0
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
        width: Theme.isSmall ? parent.width : 328

        Pressable {
            id: looks
            anchors.left: parent.left
            width: Theme.isSmall ? 236 : parent.width
            height: Theme.isSmall ? parent.height : width
            radius: Theme.radius
            spoken: Words.of("txtAppearance")
            onClicked: page.screen.face.EditRiderAppearance()

            Portrait {
                anchors.fill: parent
                radius: Theme.radius
                source: page.rider.portrait
            }
            ValueBadge { anchors { right: parent.right; top: parent.top; margins: 12 } value: page.rider.average }
            Rectangle {
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 12 }
                width: Math.min(parent.width - 24, words.width + 32)
                height: 40
                radius: 20
                color: looks.hovered ? Theme.line : Theme.raised
                border.color: Theme.edge
                Row {
                    id: words
                    anchors.centerIn: parent
                    spacing: 8
                    Icon { anchors.verticalCenter: parent.verticalCenter; name: "face"; size: 22 }
                    GameText { anchors.verticalCenter: parent.verticalCenter; text: Words.of("txtAppearance"); font.weight: Font.DemiBold }
                }
            }
        }
        Card {
            anchors {
                left: Theme.isSmall ? looks.right : parent.left
                leftMargin: Theme.isSmall ? Theme.gap : 0
                right: parent.right
                top: Theme.isSmall ? parent.top : looks.bottom
                topMargin: Theme.isSmall ? 0 : Theme.gap
                bottom: parent.bottom
            }

            ScrollArea {
                anchors.fill: parent
                spacing: 10
                Row {
                    width: parent.width
                    spacing: 12
                    Name { width: (parent.width - 12) / 2; label: Words.of("txtFirstName"); field: page.rider.riderName }
                    Name { width: (parent.width - 12) / 2; label: Words.of("txtSurname"); field: page.rider.riderSurname }
                }
                Column {
                    width: parent.width
                    spacing: 4
                    FieldLabel { width: parent.width; text: Words.of("txtCountry") }
                    CountryButton { width: parent.width; height: 44; country: page.rider.country; onClicked: page.rider.BtnRiderCountrySelect() }
                }
                LabelledSlider { width: parent.width; text: Words.of("txtAge"); control: page.rider.ageSlider }
                Loader { width: parent.width; active: Theme.isSmall; sourceComponent: calling }
            }
        }
    }

    // What he can do. A press on an ability opens it.
    Card {
        id: skills
        visible: !Theme.isSmall || page.tab === 1
        anchors { left: Theme.isSmall ? parent.left : person.right; leftMargin: Theme.isSmall ? 0 : Theme.gap; top: parent.top; bottom: parent.bottom }
        width: Theme.isSmall ? parent.width : 400
        caption: Words.of("txtAbilities")
        note: Words.of("txtNowPotential")

        Grid {
            id: rows
            anchors.fill: parent
            readonly property int sides: Theme.isSmall ? 2 : 1
            flow: Grid.TopToBottom
            rows: 10 / sides
            columnSpacing: Theme.gapLarge

            Repeater {
                model: 10

                Pressable {
                    id: skill
                    required property int index
                    readonly property riderSkill shown: page.rider.skills[index]

                    width: (rows.width - (rows.sides - 1) * rows.columnSpacing) / rows.sides
                    height: rows.height / rows.rows
                    spoken: Words.of(shown.word)
                    onClicked: page.rider.EditAtribute(index)

                    Rectangle { anchors { fill: parent; leftMargin: -8; rightMargin: -8 } radius: Theme.radiusSmall; color: skill.hovered ? Theme.raised : "transparent" }
                    SkillRow {
                        anchors { left: parent.left; right: pen.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
                        text: Words.of(skill.shown.word)
                        value: skill.shown.value
                        potential: skill.shown.potential
                    }
                    Icon { id: pen; anchors { right: parent.right; verticalCenter: parent.verticalCenter } name: "tune"; size: 20; color: Theme.quiet }
                }
            }
        }
    }

    // What he is for, and what he is like
    Item {
        visible: !Theme.isSmall || page.tab === 2
        anchors { left: Theme.isSmall ? parent.left : skills.right; leftMargin: Theme.isSmall ? 0 : Theme.gap; right: parent.right; top: parent.top; bottom: parent.bottom }

        Loader {
            id: purpose
            width: parent.width
            active: !Theme.isSmall
            height: item?.implicitHeight ?? 0
            sourceComponent: calling
        }
        Card {
            anchors { left: parent.left; right: parent.right; top: purpose.bottom; topMargin: purpose.active ? Theme.gap : 0; bottom: parent.bottom }
            caption: Words.of("txtCharacter")

            Grid {
                id: sliders
                anchors.fill: parent
                readonly property int sides: Theme.isSmall ? 2 : 1
                flow: Grid.TopToBottom
                rows: Math.ceil(9 / sides)
                columnSpacing: Theme.gapLarge

                Repeater {
                    model: 9

                    LabelledSlider {
                        required property int index
                        readonly property riderTrait trait: page.rider.traits[index]

                        width: (sliders.width - (sliders.sides - 1) * sliders.columnSpacing) / sliders.sides
                        height: sliders.height / sliders.rows
                        text: Words.of(trait.word)
                        from: 1
                        to: Math.max(4, trait.value)
                        value: trait.value
                        color: trait.effect > 0 ? Theme.good : trait.effect < 0 ? Theme.dangerText : Theme.text
                        onDragged: value => page.rider.changeTrait(index, value)
                    }
                }
            }
        }
    }
    Component {
        id: calling
        RiderCallingCard { rider: page.rider }
    }

    above: Item {
        anchors.fill: parent

        SkillDialog { rider: page.rider }
        CountryPicker {
            panel: page.rider.showCountry
            countries: page.rider.countries
            onTaken: page.rider.SelectRiderCountry()
        }
    }
}

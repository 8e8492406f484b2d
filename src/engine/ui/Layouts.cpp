#include "engine/ui/Layouts.h"

#include "engine/animation/Armature.h"
#include "engine/animation/Timelines.h"
#include "engine/base/NumberedTexts.h"
#include "engine/files/Outline.h"
#include "engine/scene/Particles.h"
#include "engine/ui/Button.h"
#include "engine/ui/CheckBox.h"
#include "engine/ui/DigitText.h"
#include "engine/ui/ImageView.h"
#include "engine/ui/ListView.h"
#include "engine/ui/LoadingBar.h"
#include "engine/ui/PageView.h"
#include "engine/ui/TextField.h"
#include "engine/ui/TextLabel.h"

namespace engine {
namespace {

// One thing that a line can say about what it places. A key without a form is a flag: a word without a value.
struct Key {
  const char* name;
  const char* form;
  bool (*apply)(Node& node, const std::string& value);
};

// What a line can place. It has the keys of its base, too.
struct Kind {
  const char* name;
  const char* base;
  Node* (*make)(const Outline::Line& line);
  std::vector<Key> keys;
};

// These read values that only layouts have; Outline::read() reads all others.
bool read(const std::string& text, std::string& value) {
  value = text;
  return true;
}

bool read(const std::string& text, AlignX& align) {
  if (text != "left" && text != "center" && text != "right") return false;
  align = text == "left" ? AlignX::Left : text == "right" ? AlignX::Right : AlignX::Center;
  return true;
}

template <class T>
bool read(const std::string& text, T& value) {
  return Outline::read(text, value);
}

// Reads a key's value and hands it to one operation of the node.
template <auto Operation>
struct To;

template <class T, class Value, void (T::*Operation)(Value)>
struct To<Operation> {
  static bool apply(Node& node, const std::string& text) {
    std::decay_t<Value> value{};
    if (!read(text, value)) return false;
    (static_cast<T&>(node).*Operation)(value);
    return true;
  }
};

// A flag: passes true or false to one operation of the node.
template <auto Operation, bool Value>
struct Flag;

template <class T, void (T::*Operation)(bool), bool Value>
struct Flag<Operation, Value> {
  static bool apply(Node& node, const std::string&) {
    (static_cast<T&>(node).*Operation)(Value);
    return true;
  }
};

// A text by its number in the game's tables.
template <class T, void (T::*Operation)(const std::string&)>
bool setNumbered(Node& node, const std::string& value) {
  int number = 0;
  if (!read(value, number)) return false;
  (static_cast<T&>(node).*Operation)(NumberedTexts::find(number));
  return true;
}

template <class T>
bool setPicture(Node& node, const std::string& name) {
  static_cast<T&>(node).setPicture(name);
  return true;
}

// "12", or "12,8" when the sides differ from top and bottom.
template <class T>
bool setBorder(Node& node, const std::string& value) {
  Vec2 border;
  if (!Outline::readOneOrTwo(value, border)) return false;
  static_cast<T&>(node).setBorder(border.x, border.y);
  return true;
}

bool setScale(Node& node, const std::string& value) {
  Vec2 scale;
  if (!Outline::readOneOrTwo(value, scale)) return false;
  node.setScale(scale.x, scale.y);
  return true;
}

// "#000000", or "#000000/150" with its opacity.
bool setFill(Node& node, const std::string& value) {
  size_t slash = value.find('/');
  Color color;
  uint8_t opacity = 255;
  if (!read(value.substr(0, slash), color)) return false;
  if (slash != std::string::npos && !read(value.substr(slash + 1), opacity)) return false;
  static_cast<Panel&>(node).setFill(color, opacity);
  return true;
}

template <ScrollView::Direction Direction>
bool setDirection(Node& node, const std::string&) {
  static_cast<ScrollView&>(node).setDirection(Direction);
  return true;
}

bool playMovement(Node& node, const std::string& value) {
  static_cast<Armature&>(node).play(value);
  return true;
}

// For keys that were read already, since the thing can't be made without them.
bool isReadAlready(Node&, const std::string&) {
  return true;
}

template <class T>
Node* makePlain(const Outline::Line&) {
  return T::create();
}

// Unless the cells are given, the picture holds the ten digits side by side.
Node* makeDigits(const Outline::Line& line) {
  std::string name = line.setting("picture");
  if (name.empty()) return makePlain<DigitText>(line);
  std::string first = line.setting("first");
  Size cell;
  if (!Outline::read(line.setting("cell"), cell)) {
    Picture* picture = Pictures::findOrPlaceholder(name);
    cell = {picture->size.width / 10, picture->size.height};
  }
  return DigitText::create("", name, cell.width, cell.height, first.empty() ? '0' : first[0]);
}

const std::vector<Kind> kKinds = {
    {"node",
     "",
     nullptr,
     {
         {"at", "X,Y", To<&Node::setPosition>::apply},
         {"anchor", "X,Y", To<&Node::setAnchor>::apply},
         {"scale", "FACTOR", setScale},
         {"turn", "DEGREES", To<&Node::setRotation>::apply},
         {"opacity", "0..255", To<&Node::setOpacity>::apply},
         {"color", "#RRGGBB", To<&Node::setColor>::apply},
         {"z", "NUMBER", To<&Node::setZ>::apply},
         {"tag", "NUMBER", To<&Node::setTag>::apply},
         {"hidden", "", Flag<&Node::setVisible, false>::apply},
     }},
    {"widget",
     "node",
     makePlain<Widget>,
     {
         {"size", "WxH", To<&Node::setSize>::apply},
         {"touch", "", Flag<&Widget::setTouchable, true>::apply},
         {"notouch", "", Flag<&Widget::setTouchable, false>::apply},
         {"disabled", "", Flag<&Widget::setEnabled, false>::apply},
         {"dark", "", Flag<&Widget::setBright, false>::apply},
     }},
    {"panel",
     "widget",
     makePlain<Panel>,
     {
         {"fill", "#RRGGBB/OPACITY", setFill},
         {"picture", "NAME", setPicture<Panel>},
         {"border", "SIDES,ENDS", setBorder<Panel>},
         {"clip", "", Flag<&Panel::setClips, true>::apply},
     }},
    {"image",
     "widget",
     makePlain<ImageView>,
     {
         {"picture", "NAME", setPicture<ImageView>},
         {"border", "SIDES,ENDS", setBorder<ImageView>},
     }},
    {"button",
     "widget",
     makePlain<Button>,
     {
         {"picture", "NAME", setPicture<Button>},
         {"pressed", "NAME", To<&Button::setPressedPicture>::apply},
         {"dimmed", "NAME", To<&Button::setDisabledPicture>::apply},
         {"border", "SIDES,ENDS", setBorder<Button>},
         {"text", "TEXT", To<&Button::setTitle>::apply},
         {"string", "NUMBER", setNumbered<Button, &Button::setTitle>},
         {"font", "POINTS", To<&Button::setTitleSize>::apply},
         {"textcolor", "#RRGGBB", To<&Button::setTitleColor>::apply},
         {"outline", "#RRGGBB", To<&Button::setTitleOutline>::apply},
     }},
    {"label",
     "widget",
     makePlain<TextLabel>,
     {
         {"text", "TEXT", To<&TextLabel::setText>::apply},
         {"string", "NUMBER", setNumbered<TextLabel, &TextLabel::setText>},
         {"font", "POINTS", To<&TextLabel::setFontSize>::apply},
         {"align", "left|center|right", To<&TextLabel::setAlign>::apply},
         {"outline", "#RRGGBB", To<&TextLabel::setOutline>::apply},
         {"widest", "POINTS", To<&TextLabel::setWidest>::apply},
         {"merry", "", Flag<&TextLabel::setMerry, true>::apply},
     }},
    {"digits",
     "widget",
     makeDigits,
     {
         {"text", "TEXT", To<&DigitText::setText>::apply},
         {"picture", "NAME", isReadAlready},
         {"cell", "WxH", isReadAlready},
         {"first", "CHARACTER", isReadAlready},
         {"widest", "POINTS", To<&DigitText::setWidest>::apply},
     }},
    {"bar",
     "widget",
     makePlain<LoadingBar>,
     {
         {"picture", "NAME", setPicture<LoadingBar>},
         {"border", "SIDES,ENDS", setBorder<LoadingBar>},
         {"percent", "0..100", To<&LoadingBar::setPercent>::apply},
         {"fromright", "", Flag<&LoadingBar::setFromRight, true>::apply},
     }},
    {"checkbox",
     "widget",
     makePlain<CheckBox>,
     {
         {"picture", "NAME", setPicture<CheckBox>},
         {"mark", "NAME", To<&CheckBox::setMark>::apply},
         {"dimmed", "NAME", To<&CheckBox::setDisabledPicture>::apply},
         {"selected", "", Flag<&CheckBox::setSelected, true>::apply},
     }},
    {"field",
     "widget",
     makePlain<TextField>,
     {
         {"text", "TEXT", To<&TextField::setText>::apply},
         {"hint", "TEXT", To<&TextField::setHint>::apply},
         {"hintstring", "NUMBER", setNumbered<TextField, &TextField::setHint>},
         {"font", "POINTS", To<&TextField::setFontSize>::apply},
         {"align", "left|center|right", To<&TextField::setAlign>::apply},
         {"longest", "CHARACTERS", To<&TextField::setLongest>::apply},
         {"secret", "", Flag<&TextField::setSecret, true>::apply},
     }},
    {"scroll",
     "panel",
     makePlain<ScrollView>,
     {
         {"inner", "WxH", To<&ScrollView::setInnerSize>::apply},
         {"across", "", setDirection<ScrollView::Direction::Horizontal>},
         {"bothways", "", setDirection<ScrollView::Direction::Both>},
     }},
    {"list", "scroll", makePlain<ListView>, {{"gap", "POINTS", To<&ListView::setGap>::apply}}},
    {"pages", "scroll", makePlain<PageView>, {}},
    {"armature",
     "node",
     [](const Outline::Line& line) -> Node* { return Armature::create(line.word(1)); },
     {{"play", "MOVEMENT", playMovement}}},
    {"particles",
     "node",
     [](const Outline::Line& line) -> Node* { return Particles::create(line.word(1)); },
     {}},
};

const Kind* findKind(const std::string& name) {
  for (const Kind& kind : kKinds) {
    if (name == kind.name) return &kind;
  }
  return nullptr;
}

const Key* findKey(const Kind* kind, const std::string& name, bool isFlag) {
  for (; kind; kind = findKind(kind->base)) {
    for (const Key& key : kind->keys) {
      if (name == key.name && isFlag == (key.form[0] == '\0')) return &key;
    }
  }
  return nullptr;
}

std::string keysOf(const Kind* kind) {
  std::string names;
  for (; kind; kind = findKind(kind->base)) {
    for (const Key& key : kind->keys) names += std::string(names.empty() ? "" : ", ") + key.name;
  }
  return names;
}

std::string hasNo(const Kind* kind, const std::string& key) {
  return std::string(kind->name) + " has no \"" + key + "\"; it has " + keysOf(kind);
}

// Applies the words after the kind: the thing's name, and its flags.
void applyWords(Outline& file, const Outline::Line& line, const Kind* kind, Node& node) {
  for (size_t i = 1; i < line.words.size(); ++i) {
    if (const Key* flag = findKey(kind, line.words[i], true)) {
      flag->apply(node, "");
    } else if (i == 1) {
      node.setName(line.words[i]);
    } else {
      file.fail(line, hasNo(kind, line.words[i]));
    }
  }
}

void applySettings(Outline& file, const Outline::Line& line, const Kind* kind, Node& node) {
  for (const auto& [name, value] : line.settings) {
    if (name == "step" || name == "columns") continue;
    const Key* key = findKey(kind, name, false);
    if (!key) {
      file.fail(line, hasNo(kind, name));
    } else if (!key->apply(node, value)) {
      file.fail(line, name + "=" + value + " should be " + name + "=" + key->form);
    }
  }
  Vec2 step;
  if (!line.readStep(step)) file.fail(line, "step=X,Y columns=NUMBER");
  node.setPosition(node.position() + step);
}

// Makes what a line and the lines below it describe; null when something is wrong with them.
Node* build(Outline& file, const Outline::Line& line) {
  const Kind* kind = findKind(line.word(0));
  if (!kind || !kind->make) {
    file.fail(line, "no kind of widget is called \"" + line.word(0) + "\"");
    return nullptr;
  }
  Node* node = kind->make(line);
  applyWords(file, line, kind, *node);
  applySettings(file, line, kind, *node);
  Widget* parent = dynamic_cast<Widget*>(node);
  for (const Outline::Line& below : line.below) {
    Node* child = build(file, below);
    if (!child) return nullptr;
    Widget* widget = dynamic_cast<Widget*>(child);
    if (widget && parent) {
      parent->take(widget);
    } else {
      node->add(child);
    }
  }
  return file.isGood() ? node : nullptr;
}

}  // namespace

Widget* Layouts::load(const std::string& name) {
  Outline file(name);
  Widget* root = nullptr;
  for (const Outline::Line& line : file.lines()) {
    if (line.word(0) == "sheet") Pictures::addSheet(line.word(1));
  }
  for (const Outline::Line& line : file.lines()) {
    if (line.word(0) == "sheet" || line.word(0) == "timeline") continue;
    if (root) {
      file.fail(line, "a second root; indent what belongs to the first");
      return nullptr;
    }
    root = dynamic_cast<Panel*>(build(file, line));
    if (!root) {
      file.fail(line, "the root has to be a panel");
      return nullptr;
    }
  }
  if (file.isGood() && !root) file.fail(Outline::Line{}, "no panel in it");
  if (root) Timelines::read(file, root);
  return file.isGood() ? root : nullptr;
}

}  // namespace engine

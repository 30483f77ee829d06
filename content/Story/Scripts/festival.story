# 星まつりの夜. Aine dances only at midnight and only by lantern light; a ghost who is afraid of the dark eats the lanterns.

story Event_0004_00_01_00_00  灯りのない祭り
summary 待ちに待った星まつり。ところが、ちょうちんの灯がつぎつぎと消えていく。

@background 星まつり
@music 25
@fade_message
: どんな夜にも、星まつりはやってくる。/こんども、千のちょうちんをともして。
@enter アカネ left smile
@enter アオイ right
@effect アカネ おんぷ
アカネ (smile): [u]さん、こっちこっち！/りんごあめ、わたあめ、やきもろこし！
アオイ (calm): アカネ。私たちは、今夜の舞台の/お手伝いに来たのですよ。
@stop_music
@flash 2 black
---
: ふっ、と。頭の上の灯が、ひとつ消えた。/つづいて、ふたつ、みっつ。
@effect アカネ びっくり
アカネ (wow): わっ。風もないのに！
@music 21
@enter アイネ right worried
アイネ (worried as=？？？): ああ、また。これで百八つめよ。
アイネ: わたしはアイネ。真夜中の鐘が鳴ったら、/あのやぐらで踊るの。
アイネ (sad): でも、灯りがなければ、だれにも見えない。/見えない踊りは、星になれないわ。
? 灯りを取りもどそう -> help
? 屋台はあとまわしだ -> later
= help
アカネ (smile): そう言うと思った！一座の出番だね！
-> go
= later
アカネ (cry): り、りんごあめ……。ううん、舞台が先！
= go
@face アカネ smile
@effect アイネ きらきら
アイネ (smile): ありがとう。こぼれた灯は、/{星|ほし}あかりのメダルになるの。
アイネ (wink): 集めたら、交換所へ持ってきて。/すてきなお礼を用意しておくわ。
@enter アカネ left smile
@move_balloon 0,290
(title L): 星まつりの夜

story Event_0004_01_01_00_00  消えたちょうちん
summary 灯を持ち去るおばけたちを、お祭り通りで見つけた。

@background 星まつり
@music 21
@enter アカネ left
@enter ミドリ right wow
ミドリ (wow): 見た見た！ちょうちんの火が、/ふわふわ歩いていったよ！
@effect アカネ はてな
アカネ (worried): 火って、歩くものだっけ？
ミドリ: おばけが両手でかかえてた。/こぼさないように、そーっと。
アカネ (worried): いたずらにしては、ていねいだね。/だれかに届けるのかな。
ミドリ (smile): つかまえて聞けばわかるよ。/よーい、どん！
@effect アカネ いかり
アカネ (angry shout): こらー！その灯り、返しなさーい！

story Event_0004_01_04_00_00  うさぎの屋台
summary もち屋台のミツキは、森の奥から泣き声を聞いたという。

@background 星まつり
@music 25
@enter アオイ left
@enter ミツキ right smile
ミツキ (smile): いらっしゃい。つきたての月、いかが？/暗いから、今夜は三日月だけど。
アオイ: おばけたちの行き先を、/ご存じありませんか。
ミツキ (calm): {宵|よい}{闇|やみ}の道の、ずっと奥。/この耳にはね、泣き声も聞こえるの。
ミツキ (sad): くらいよう、こわいよう、って。/日が暮れると、いつも。
アオイ (worried): 灯りをほしがっているのは、/その声の主ですか……。
@music 23
@effect ミツキ びっくり
ミツキ (wow shout): あっ、かまどの火はだめ！/おもちが固くなっちゃう！
アオイ (angry): 下がって。この屋台は、私が守ります。

story Event_0004_02_04_00_00  宵闇のおなか
summary 灯を食べていたのは、暗やみがこわい大きなおばけだった。

@background 夜の森
@music 23
@enter ヨイヤミ right worried
@enter アカネ left worried
: 道のつきあたりに、小山のような影。/おなかだけが、ぼんやり光っている。
@shake_bg
ヨイヤミ (worried): たりない……。いくら食べても、/まわりが、まっくらなんだよう。
アカネ (wow): 灯りを、ぜんぶ飲みこんじゃったの！？
@enter アイネ left
アイネ (calm): 暗いのがこわいのね。わかるわ。/わたしも、はじめはそうだった。
アイネ: でも、灯りはしまいこむと見えないの。/外にかけて、みんなで見るものよ。
ヨイヤミ (angry shout): いやだ！ぼくの灯りだ！
アイネ (angry): しかたのない子。/少しくすぐって、はき出させましょう。
@enter アカネ left
アカネ (smile shout): [u]さん、開演の合図を！

story Event_0004_00_02_00_00  いちばん星の踊り
summary 千の灯がもどった広場で、アイネが踊る。

@background 星まつり
@music 22
@fade_message
@effect_bg 流れ星
: 大きなくしゃみがひとつ。/千の灯が、流れ星のように帰ってきた。
@enter アイネ right calm
@enter アカネ left smile
アカネ (smile): まにあった！ほら、真夜中の鐘だよ。
@enter からっぽのヨイヤミ left
からっぽのヨイヤミ (smile as=ヨイヤミ): あかるい……。おなかはからっぽなのに、/さっきより、ずっとあったかい。
アイネ (smile): いちばん前の席を、あなたにあげる。/こわくなったら、今夜を思い出して。
@enter アイネ centre pose=1
@leave からっぽのヨイヤミ
@effect アイネ きらきら
: アイネが回るたび、灯がゆれた。/だれもが、暗さを忘れて見上げていた。[play_se 118]
@sound 115
: 拍手がやんだとき、やぐらの真上に、/生まれたての星が、またたいていた。
アイネ (shy): [u]さん。あの星の名前、/あなたがつけてくれる？
アイネ (wink): 返事は、つぎのお祭りで聞かせてね。
@move_balloon 0,290
(title L): 星まつりの夜　おしまい
